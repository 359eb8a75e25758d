/*
 * A street lamp and a litter bin, built mostly from profiles turned about an upright axis. Both
 * end with an Obstacle about as large as the thing itself, which has to be changed along with its
 * measures.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Streets and parks.</summary>
public static class StreetThings
{
    public static readonly Model Lamp = new("Street lamp", make =>
    {
        make.Can(0.2f, 0.2f, default, Calm.Slate);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 3, 0), 0.065f, Calm.Slate);
        make.Can(0.13f, 0.1f, new Vector3(0, 2.9f, 0), Calm.Slate, round: 0.03f);
        make.Turned([new(0, 0), new(0.3f, 0), new(0.12f, 0.2f), new(0, 0.26f)], new Vector3(0, 3.42f, 0), Calm.Slate, round: 0.05f);
        // Set only now, because it holds for the shapes added after it: the post and the cap stay
        // dull slate, and the glass glows.
        make.Finish = Finish.Glowing;
        make.Turned([new(0, 0), new(0.13f, 0), new(0.24f, 0.42f), new(0, 0.42f)], new Vector3(0, 3, 0), Calm.LampLight, round: 0.04f,
            low: Color.FromHex("FFD683"));
        make.Glow(new Vector3(0, 3.2f, 0), 3.4f, Shining.LampLight);
        make.Obstacle(new Vector3(0.35f, 3.4f, 0.35f), default);
    });

    /// <summary>Its "Lid" turns about its back edge.</summary>
    public static readonly Model Bin = new("Bin", make =>
    {
        // The profile climbs the outside to 0.82, crosses the rim and goes down again inside to
        // 0.6, so there is a hollow to see when the lid opens.
        make.Turned([new(0, 0), new(0.3f, 0), new(0.37f, 0.82f), new(0.32f, 0.82f), new(0.3f, 0.6f), new(0, 0.6f)],
            default, Bright.Teal, round: 0.03f);
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
            make.Rod(new Vector3(cosine * 0.31f, 0.1f, sine * 0.31f), new Vector3(cosine * 0.355f, 0.7f, sine * 0.355f), 0.025f, Bright.Teal);
        }

        make.Part("Lid", new Vector3(0, 0.84f, 0.34f), lid =>
        {
            // Moved by -0.34 to undo the part's offset: the lid sits over the bin's middle while
            // its origin stays at the back edge.
            lid.Turned([new(0, 0), new(0.42f, 0), new(0.4f, 0.08f), new(0, 0.16f)], new Vector3(0, 0, -0.34f), Bright.Silver, round: 0.04f);
            lid.Tube([new(-0.1f, 0.12f, -0.34f), new(-0.08f, 0.22f, -0.34f), new(0.08f, 0.22f, -0.34f), new(0.1f, 0.12f, -0.34f)], 0.025f,
                Bright.Ink);
        });
        make.Obstacle(new Vector3(0.7f, 0.9f, 0.7f), default);
    });
}

using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>
/// Walking and running at one speed. A foot on the ground moves back exactly as fast as the figure goes forward, so that it never slides.
/// </summary>
/// <param name="Speed">Units a second.</param>
/// <param name="Round">Seconds for a step with each foot.</param>
/// <param name="Contact">The share of a round that each foot is on the ground.</param>
/// <param name="Lift">How high the feet come.</param>
/// <param name="Bounce">How far the body goes up and down.</param>
/// <param name="Lean">Degrees forward.</param>
/// <param name="ArmSwing">Degrees to each side.</param>
public sealed record Gait(string Name, float Speed, float Round, float Contact, float Lift, float Bounce,
    float Lean = 0, float ArmSwing = 0, float ElbowBend = 0)
{
    private const int Poses = 16;

    /// <summary>The left foot comes down at the start, the right one half a round later.</summary>
    public Clip ToClip()
    {
        Clip clip = Clip.Named(Name, Round).Looping();
        for (int i = 0; i <= Poses; i++)
        {
            clip.Pose((float)i / Poses, At((float)i / Poses));
        }

        return clip
            .Bone(Skeleton.Topping).Swing(x: 6 + Bounce * 250, cycles: 2, phase: 0.1f)
            .Bone(Skeleton.Cloak).Turn(0, x: 6 + Speed * 9).Swing(x: 7, cycles: 2, phase: 0.2f)
            .Bone(Skeleton.Tail).Swing(y: 14, phase: 0.3f);
    }

    private Pose At(float time)
    {
        // The left arm comes forward while the left foot goes back.
        float swing = Wave(time - Contact / 2);

        // A walk is highest over the standing leg; who leaves the ground at times sinks into that leg and springs off.
        float height = Wave((time - Contact / 2) * 2 + 0.25f) * (Contact < 0.5f ? 1 : -1);
        return Pose.Rest.Upright()
            .Stand(down: 0.04f + Bounce * 0.6f + height * Bounce, side: Wave(time + 0.08f) * -0.018f, bow: Lean * 0.5f, turn: swing * -7,
                tilt: Wave(time + 0.08f) * 3, left: Foot(time), right: Foot(time + 0.5f))
            .Chest(bow: Lean * 0.5f, turn: swing * 13, tilt: Wave(time + 0.08f) * -4)
            .Head(nod: Lean * -0.8f + height * 2.5f, turn: swing * -6, tilt: Wave(time) * 2.5f)
            .LeftArm(forward: swing * ArmSwing + 4, outward: 16, bend: ElbowBend + swing * ArmSwing * 0.35f)
            .RightArm(forward: -swing * ArmSwing + 4, outward: 16, bend: ElbowBend - swing * ArmSwing * 0.35f);
    }

    /// <summary>Where a foot is that comes down at the start of a round.</summary>
    internal Step Foot(float time)
    {
        time -= MathF.Floor(time);
        float reach = Speed * Round * Contact / 2;
        if (time < Contact)
        {
            float stance = time / Contact;
            float heel = stance > 0.65f ? (stance - 0.65f) / 0.35f * 34 : stance < 0.2f ? (0.2f - stance) / 0.2f * -16 : 0;
            return new Step(Forward: reach - 2 * reach * stance, Pitch: heel * MathF.Min(1, reach * 8));
        }

        float share = (time - Contact) / (1 - Contact);
        float glide = share * share * (3 - 2 * share);
        return new Step(
            Forward: -reach + 2 * reach * glide,
            Up: MathF.Sin(share * MathF.PI) * Lift,
            Pitch: (34 + share * 20 - share * share * 70) * MathF.Min(1, reach * 8));
    }
}

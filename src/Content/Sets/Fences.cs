/*
 * Builds one piece of picket fence whose spacing carries on unbroken when such pieces stand side
 * by side, each Length from the last.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Pieces two units long, to be put in rows with <see cref="Rows.Along"/>.</summary>
public static class Fences
{
    public const float Length = 2;

    public static readonly Model Picket = new("Picket fence", make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        foreach (float height in (ReadOnlySpan<float>)[0.28f, 0.68f])
        {
            make.Block(new Vector3(Length, 0.1f, 0.07f), new Vector3(0, height, 0.06f), Calm.Paper, round: 0.02f);
        }

        // Centres run from -0.8 to 0.8; the next piece's first picket, at 2 - 0.8 = 1.2, is again
        // 0.4 away.
        for (int i = 0; i < 5; i++)
        {
            make.Cutout([new(-0.125f, -0.5f), new(0.125f, -0.5f), new(0.125f, 0.36f), new(0, 0.52f), new(-0.125f, 0.36f)], 0.08f,
                new Vector3((i - 2) * 0.4f, 0.52f, 0), Calm.Paper, round: 0.03f);
        }

        make.Obstacle(new Vector3(Length, 1, 0.2f), default);
    });
}

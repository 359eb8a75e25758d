using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Stones that drift through space.</summary>
public static class Rocks
{
    /// <summary>A lumpy ball. Every third bump is a crater with a rim.</summary>
    /// <param name="low">The colour of its underside.</param>
    /// <param name="craters">The colour of their ground.</param>
    /// <param name="bump">The colour of each bump: a bit darker or lighter than the rock.</param>
    public static void CrateredRock(this ModelBuilder make, float size, int seed, Color color, Color? low, Color craters, Func<RandomSource, Color> bump)
    {
        var dice = new RandomSource(seed);
        make.Ball(new Vector3(0.84f, 0.78f, 0.8f) * size, default, color, default, low);
        Vector3[] bumps = [.. Sunflower.OnBall(11)];
        for (int i = 0; i < bumps.Length; i++)
        {
            if (i % 3 == 0)
            {
                Vector3 turn = Rotations.ToEuler(Rotations.FromTo(Vector3.UnitY, bumps[i]));
                make.Within(bumps[i] * 0.76f * size, turn, () =>
                {
                    make.Tube(Rings.Level(0.21f * size, 0.04f * size, 10), 0.06f * size, Color.Lerp(color, Color.White, 0.25f), steps: 2);
                    make.Ball(new Vector3(0.19f, 0.045f, 0.19f) * size, new Vector3(0, 0.03f, 0) * size, craters);
                });
            }
            else
            {
                make.Ball(dice.Range(0.27f, 0.42f) * size, bumps[i] * dice.Range(0.55f, 0.66f) * size, bump(dice));
            }
        }
    }
}

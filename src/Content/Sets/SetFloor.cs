using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Level ground as a photographer lights it: bright where one plays, and darker towards the front edge of the picture.</summary>
public static class SetFloor
{
    /// <summary>Where a wall stands at its end, the floor before it lies in that wall's shade.</summary>
    private const float ShadeOfWall = 1.5f;

    /// <summary>How far before the middle of the stage, and how much of the light gets there.</summary>
    private static readonly (float Z, float Light)[] Falloff = [(-9, 0.7f), (-5.2f, 0.77f), (-3.7f, 0.86f), (-2.1f, 0.95f), (-0.2f, 1)];

    /// <summary>A strip that runs from the child into the depth.</summary>
    /// <param name="onStage">How much brighter it is than its colour where one plays.</param>
    public static void Add(ModelBuilder make, float left, float right, float front, float back, Color color, float height = 0, float onStage = 1.04f)
    {
        var strip = new MeshBuilder();
        AddRow(front, Falloff[0].Light);
        foreach ((float z, float light) in Falloff)
        {
            if (z > front && z < back)
            {
                AddRow(z, light);
            }
        }

        AddRow(back - ShadeOfWall, Falloff[^1].Light);
        AddRow(back, Falloff[^1].Light);
        make.Add(strip.Build("Set floor"), default, new Color(color.R * onStage, color.G * onStage, color.B * onStage, color.A));

        void AddRow(float z, float light)
        {
            // What the lamps don't reach the sky lights, and that is blue: snow would look dirty otherwise.
            var seen = new Color(light, float.Lerp(light, 1, 0.12f), float.Lerp(light, 1, 0.35f));
            int first = strip.AddCorner(new Vector3(left, height, z), Vector3.UnitY, color: seen);
            strip.AddCorner(new Vector3(right, height, z), Vector3.UnitY, color: seen);
            if (first > 0)
            {
                strip.AddQuad(first - 2, first, first + 1, first - 1);
            }
        }
    }
}

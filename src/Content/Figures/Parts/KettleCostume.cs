using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody round as a kettle, lid and spout and all. He flies on the steam of his boots.</summary>
public static class KettleCostume
{
    public static Action<FigureBuilder> Body(Color kettle, Color trim) => make =>
    {
        make.Chest.Turned([new(0, -0.22f), new(0.3f, -0.22f), new(0.37f, -0.1f), new(0.36f, 0.08f), new(0.26f, 0.3f), new(0.14f, 0.43f),
            new(0, 0.45f)], default, kettle, round: 0.14f, sides: 26);
        make.Chest.Tube(Rings.Level(0.355f, -0.12f, 16), 0.035f, trim, steps: 2);
        make.Chest.Tube(Rings.Level(0.15f, 0.42f, 12), 0.045f, trim, steps: 2);

        // A gauge on the belly.
        make.Chest.Can(0.1f, 0.05f, new Vector3(0, 0.09f, 0.33f), trim, new Vector3(78, 0, 0), round: 0.02f);
        make.Chest.Can(0.075f, 0.03f, new Vector3(0, 0.098f, 0.365f), Bright.White, new Vector3(78, 0, 0), round: 0.01f);
        make.Chest.Rod(new(0, 0.09f, 0.402f), new(0.035f, 0.135f, 0.392f), 0.012f, Bright.Cherry);

        // The spout looks over one shoulder, the handle stands out behind the other.
        make.Chest.Tube([new(0.2f, 0.02f, -0.28f), new(0.44f, 0.1f, -0.3f), new(0.5f, 0.34f, -0.26f), new(0.64f, 0.52f, -0.24f)], 0.095f,
            kettle, 0.058f);
        make.Chest.Tube([new(0.62f, 0.49f, -0.24f), new(0.665f, 0.555f, -0.235f)], 0.075f, trim, steps: 1);
        make.Chest.Tube([new(-0.2f, 0.28f, -0.24f), new(-0.48f, 0.34f, -0.28f), new(-0.6f, 0.14f, -0.28f), new(-0.5f, -0.06f, -0.28f),
            new(-0.26f, -0.08f, -0.24f)], 0.046f, trim);
    };

    public static Action<FigureBuilder> Lid(Color lid, Color knob) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.36f, 0.42f), new(0.385f, 0.46f), new(0.33f, 0.56f), new(0.19f, 0.64f), new(0, 0.66f)],
            default, lid, round: 0.05f, sides: 24);
        make.Head.Tube(Rings.Level(0.375f, 0.45f, 16), 0.036f, knob, steps: 2);
        make.Topping.Can(0.045f, 0.1f, new Vector3(0, 0.1f, 0), lid, round: 0.015f);
        make.Topping.Ball(0.09f, new Vector3(0, 0.25f, 0), knob);
    };

    /// <summary>Wide below, where the steam comes out.</summary>
    public static Action<FigureBuilder> SteamBoots(Color boots, Color trim) => make => make.OnBoth("Foot", (foot, side) =>
    {
        const float ground = -Skeleton.AnkleHeight;
        foot.Ball(new Vector3(0.135f, 0.105f, 0.18f), new Vector3(0, ground + 0.1f, 0.06f), boots);
        foot.Turned([new(0, 0), new(0.16f, 0), new(0.125f, 0.09f), new(0.135f, 0.2f), new(0, 0.2f)], new Vector3(0, ground, 0),
            boots, round: 0.03f, sides: 18);
        foot.Tube(Rings.Level(0.135f, ground + 0.2f, 12), 0.03f, trim, steps: 2);
        foot.Tube([new(side * 0.12f, ground + 0.16f, -0.04f), new(side * 0.2f, ground + 0.15f, -0.08f),
            new(side * 0.2f, ground + 0.04f, -0.1f)], 0.032f, trim);
    });
}

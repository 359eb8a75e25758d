/*
 * Builds a small house in white and hands its parts to RandomColoringSchemes, together with five
 * colour schemes and three roofs to choose from. AddTo finds the parts by the names that Look
 * gives them, so a part renamed in one place must be renamed in the other. Paint puts a brick
 * material on a renderer of each part, and the materials are grouped into top, middle, bottom and
 * door.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Modelling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>A little house that looks different each time that the child comes: its roof and its colours.</summary>
public static class SurpriseHouse
{
    /// <summary>
    /// One list for all houses: whoever changed it through one house would change it for the
    /// others, too.
    /// </summary>
    private static readonly List<RandomColoringSchemes.ColorScheme> Schemes =
    [
        new("Berries", Bright.Cherry, Bright.Cream, Bright.Honey, Bright.Teal),
        new("Candy", Bright.Grape, Bright.Rose, Bright.Pink, Bright.Sun),
        new("Sea", Bright.Blue, Bright.White, Bright.Sky, Bright.Tangerine),
        new("Meadow", Bright.Leaf, Bright.Cream, Bright.Lime, Bright.Cherry),
        new("Sunset", Bright.Tangerine, Bright.Sky, Bright.Teal, Bright.Grape),
    ];

    public static SceneObject AddTo(Scene scene, Standing place)
    {
        SceneObject house = Look.AddTo(scene, place);
        house.Add<RandomColoringSchemes>(it =>
        {
            it.schemes = Schemes;
            // All three roofs sit on the same spot and would stick through each other if more than
            // one were shown.
            it.onlyOneActive = [house.Find("Pointed roof")!, house.Find("Round roof")!, house.Find("Flat roof")!];
            // Each roof gets its material, whichever is shown later.
            it.top = [.. it.onlyOneActive.Select(Paint)];
            it.middle = [Paint(house.Find("Walls")!)];
            it.bottom = [Paint(house.Find("Plinth")!)];
            it.door = [Paint(house.Find("Door")!)];
        });
        house.AnswerTouch("sfx_knock");
        return house;

        // Looks at inactive objects as well, as a roof may be switched off. The material goes to
        // the object that has the renderer, which may lie below the part.
        static ZorbelBrickMaterial Paint(SceneObject part) =>
            part.GetInChildren<MeshRenderer>(includeInactive: true)!.SceneObject.Add<ZorbelBrickMaterial>();
    }

    /// <summary>All white: the colours come later.</summary>
    private static readonly Model Look = new("Surprise house", make =>
    {
        // Walls and roofs share these measures. The walls begin at 0.18 and end at 1.53, while the
        // roofs begin at 1.51, so they overlap by 0.02 and leave no gap.
        const float width = 1.5f;
        const float height = 1.35f;
        make.Part("Plinth", default, part => part.Block(new Vector3(width + 0.3f, 0.2f, 1.4f), default, Color.White, round: 0.06f));
        make.Part("Walls", new Vector3(0, 0.18f, 0), part => part.Block(new Vector3(width, height, 1.2f), default, Color.White, round: 0.07f));
        make.Part("Door", new Vector3(0, 0.56f, -0.62f),
            part => part.Cutout(Outlines.Arched(0.56f, 0.74f), 0.08f, default, Color.White, round: 0.03f));
        // Four sides make a pyramid. With 1.15 from the middle to a corner, an edge is about 1.63
        // long, a little more than the walls' 1.5; the turn by 45 degrees sets the edges along the
        // walls.
        make.Part("Pointed roof", new Vector3(0, height + 0.16f, 0),
            part => part.Turned([new(1.15f, 0), new(0.06f, 0.95f)], default, Color.White, new Vector3(0, 45, 0), round: 0.05f, sides: 4));
        make.Part("Round roof", new Vector3(0, height + 0.16f, 0), part => part.Ball(new Vector3(0.92f, 0.62f, 0.78f), default, Color.White));
        make.Part("Flat roof", new Vector3(0, height + 0.16f, 0), part =>
        {
            part.Block(new Vector3(width + 0.3f, 0.16f, 1.45f), default, Color.White, round: 0.05f);
            part.Block(new Vector3(0.28f, 0.5f, 0.28f), new Vector3(0.4f, 0.1f, 0.2f), Color.White, round: 0.05f);
        });
        // The knob and the eyes below belong to no named part, so they keep their own colours in
        // each scheme.
        make.Ball(0.045f, new Vector3(0.17f, 0.56f, -0.7f), Bright.Sun);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Cutout(Outlines.Circle(0.19f), 0.07f, new Vector3(side * 0.42f, 1.22f, -0.62f), Bright.White, round: 0.025f);
            make.Ball(new Vector3(0.08f, 0.1f, 0.04f), new Vector3(side * 0.38f, 1.2f, -0.66f), Bright.Ink);
        }

        make.Obstacle(new Vector3(width + 0.3f, 1, 1.4f), default);
    });
}

/*
 * Sets up the kettle, the sweet machine and the cook, and joins them into one chain. A touch on
 * the machine sends a HoppingSweet along WayOfSweets; at the end it gives its colour to the
 * kettle, whose event makes the cook cheer. A touch on the kettle makes her taste instead. The
 * kettle is made first because the other two need it. Lollipops and stepping stones are decoration
 * and take no part in this.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What stands around the maze: somebody stirs a kettle of chocolate, and a machine throws her sweets into it.</summary>
internal static class SweetShop
{
    /// <summary>
    /// This and MachinePlace must stay above WayOfSweets, which is worked out from them when the
    /// class loads. Further down they would still be zero there.
    /// </summary>
    private static readonly Vector3 KettlePlace = StreetPlan.MazeStand.At(-2.6f, 0.3f);
    private static readonly Vector3 MachinePlace = StreetPlan.MazeStand.At(4.1f, 0.7f);

    private static readonly Figure Cook =
        People.Adult("Confectioner", Hairs.Bob(Bright.Toffee) + Hats.Woolly(Bright.White, Bright.Pink), Bright.Pink, Bright.Chocolate,
            Extras.Apron(Bright.White)) with
        { Face = FaceStyle.Lady, Skin = Skins.Caramel, Voice = Voices.Woman };

    private static readonly Model Kettle = new("Chocolate kettle", make =>
    {
        make.Can(0.5f, 0.14f, default, StreetLook.Tile, round: 0.06f);
        // The points are radius and height. They go up the outside, over the rim at 0.82 and down
        // the inside to a floor at 0.5, so the kettle is open at the top.
        make.Turned([new(0, 0.1f), new(0.42f, 0.12f), new(0.7f, 0.34f), new(0.74f, 0.58f), new(0.82f, 0.65f), new(0.78f, 0.72f),
            new(0.66f, 0.67f), new(0.62f, 0.5f), new(0, 0.5f)], default, StreetLook.Forest, round: 0.05f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.72f, 0.5f, -0.16f), new(side * 0.95f, 0.46f, 0), new(side * 0.72f, 0.5f, 0.16f)], 0.05f, StreetLook.Cream);
        }

        make.Part("Chocolate", new Vector3(0, 0.6f, 0), static chocolate =>
        {
            chocolate.CastsShadow = false;
            // At this height the inner wall is about 0.64 from the middle and the outer one 0.76.
            // A radius of 0.69 hides the edge inside the wall, so no gap shows.
            chocolate.Ball(new Vector3(0.69f, 0.1f, 0.69f), default, Color.White);
            chocolate.Part("Bubble", new Vector3(0.2f, 0.05f, -0.25f), static bubble => bubble.Ball(0.2f, default, Color.White));
        });
        make.Obstacle(new Vector3(0.9f, 0.9f, 0.9f), default);
    });

    private static readonly Model Ladle = new("Ladle", make =>
    {
        make.IsOffGround = true;
        // The origin is where the hand holds it. Confectioner turns the ladle about this point to
        // bring the bowl from below the hand up to her mouth.
        make.Rod(new Vector3(0, 0.16f, 0), new Vector3(0, -0.42f, 0), 0.035f, Bright.Honey);
        make.Ball(new Vector3(0.13f, 0.09f, 0.13f), new Vector3(0, -0.46f, 0), Bright.Honey);
    });

    private static readonly Model Machine = new("Sweet machine", make =>
    {
        make.Turned([new(0, 0), new(0.6f, 0), new(0.5f, 0.16f), new(0.34f, 0.3f), new(0.4f, 0.95f), new(0.62f, 1.06f), new(0, 1.06f)],
            default, Bright.Cherry, round: 0.06f);
        make.Block(new Vector3(0.36f, 0.3f, 0.2f), new Vector3(0, 0.5f, -0.34f), StreetLook.Cream, round: 0.05f);
        make.Block(new Vector3(0.24f, 0.18f, 0.1f), new Vector3(0, 0.55f, -0.42f), Bright.Ink, round: 0.04f);
        make.Part("Globe", new Vector3(0, 1.06f, 0), static globe =>
        {
            const int count = 46;
            const float radius = 0.66f;
            var middle = new Vector3(0, 0.6f, 0);
            globe.Detail = 0.6f;
            globe.Ball(radius, middle, StreetLook.Cream);
            for (int i = 0; i < count; i++)
            {
                // Goes from 0.92 down to -0.92 in equal steps, which give equal shares of a
                // sphere's surface, so the sweets are spread evenly.
                float height = 0.92f - 1.84f * i / (count - 1);
                // The root is the radius of a unit sphere at that height: about 0.39 at the top
                // sweet and nearly 1 around the middle.
                Vector2 beside = Sunflower.Way(i) * MathF.Sqrt(1 - height * height);
                // The centres lie just under the surface, at 0.62 of 0.66, so the sweets stick out
                // by 0.12.
                globe.Ball(0.16f, middle + new Vector3(beside.X, height, beside.Y) * (radius - 0.04f),
                    HoppingSweet.Colors[i % HoppingSweet.Colors.Length]);
            }

            globe.Can(0.36f, 0.14f, new Vector3(0, 1.16f, 0), Bright.Cherry, round: 0.05f);
            globe.Ball(0.12f, new Vector3(0, 1.36f, 0), Bright.Sun);
        });
        make.Obstacle(new Vector3(1, 1.8f, 1), default);
    });

    private static readonly Model[] Lollipops = [Lollipop(Bright.Cherry, 2.5f), Lollipop(Bright.Teal, 3.3f), Lollipop(Bright.Pink, 2.2f)];

    /// <summary>Stepping stones from the street to the maze, like sweets that somebody has lost.</summary>
    private static readonly Model Trail = new("Trail of sweets", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Detail = 0.6f;
        for (int i = 0; i < 9; i++)
        {
            // Nine flat discs from x -6.2 to 0.6, winding up to 0.9 to either side of their line.
            make.Can(0.34f, 0.015f, new Vector3(-6.2f + i * 0.85f, 0, -1.4f + 0.9f * MathF.Sin(i * 0.8f)),
                Color.Lerp(HoppingSweet.Colors[i % HoppingSweet.Colors.Length], StreetLook.Peach, 0.35f), round: 0.005f);
        }
    });

    /// <summary>From the machine along the counter into the kettle.</summary>
    private static readonly Vector3[] WayOfSweets =
    [
        MachinePlace + new Vector3(-0.1f, 0.6f, -0.5f), StreetPlan.MazeStand.At(2.3f, 0.68f, 1.2f),
        StreetPlan.MazeStand.At(0.7f, 0.68f, 1.2f), StreetPlan.MazeStand.At(-0.9f, 0.68f, 1.2f),
        KettlePlace + new Vector3(0, 0.65f, -0.1f),
    ];

    public static void AddTo(Scene scene)
    {
        // The riding lane ends behind the left side: the rider is to be seen there.
        (Vector3, float)[] places =
            [(StreetPlan.MazeStand.At(7.1f, 1.7f), 6), (StreetPlan.MazeStand.At(5.3f, 1.9f), -5), (StreetPlan.MazeStand.At(6.2f, 1.2f), 4)];
        for (int i = 0; i < places.Length; i++)
        {
            (Vector3 place, float turn) = places[i];
            // Places and Lollipops go by the same index, so there must not be more places than
            // lollipops.
            Lollipops[i].AddTo(scene, place, turn).AnswerTouch("sfx_boing_small", Particles.Sparkle, new Vector3(0, 2, -0.3f), swing: 14);
        }

        Trail.AddTo(scene, StreetPlan.MazeStand.At(0));
        ChocolateKettle kettle = AddKettle(scene);
        SceneObject machine = Machine.AddTo(scene, MachinePlace);
        machine.AnswerTouch("sfx_Zbv_place_item", swing: 5);
        // The sweets bounce at a height of 1.2. With their radius of 0.2 they seem to touch the
        // counter, whose top is at 1.02. If the stand moves, WayOfSweets must move with it.
        machine.Add<SweetMachine>(it => (it.way, it.kettle) = (WayOfSweets, kettle));
        AddCook(scene, kettle);
    }

    private static ChocolateKettle AddKettle(Scene scene)
    {
        SceneObject kettle = Kettle.AddTo(scene, KettlePlace);
        kettle.AnswerTouch("sfx_bubbles");
        return kettle.Add<ChocolateKettle>(it => (it.chocolate, it.bubble) = (kettle.Find("Chocolate")!, kettle.Find("Bubble")!.Transform));
    }

    private static void AddCook(Scene scene, ChocolateKettle kettle)
    {
        // Behind the kettle, and outside its obstacle, which reaches 0.45 from the middle.
        // Confectioner gets the same place as her home, so she counts as being there from the
        // start.
        Vector3 place = KettlePlace + new Vector3(0, 0, 0.95f);
        Civilian cook = CommandedFigure.AddTo(scene, Cook, place);
        Confectioner confectioner =
            cook.SceneObject.Add<Confectioner>(it => (it.place, it.ladle) = (place, Ladle.Make(cook.handAttachParent_Right).Transform));
        // Cheer and Taste do nothing while she is away from the kettle, so the events need no
        // check here.
        kettle.onSweet.Call(confectioner, static it => it.Cheer());
        kettle.onTouch.Call(confectioner, static it => it.Taste());
    }

    private static Model Lollipop(Color color, float height) => new("Lollipop", make =>
    {
        const float radius = 0.72f;
        make.Can(0.34f, 0.22f, default, StreetLook.Terracotta, round: 0.06f);
        make.Rod(default, new Vector3(0, height, 0), 0.07f, Bright.White);
        make.Cutout(Outlines.Circle(radius), 0.2f, new Vector3(0, height, 0), color, round: 0.08f);
        // A spiral on the front of the disc: 26 points at steps of 0.6 radians make about 2.4
        // turns. It ends at a radius of 0.59, within the disc's 0.72.
        make.Tube([.. Enumerable.Range(0, 26)
            .Select(i => new Vector3(MathF.Cos(i * 0.6f) * i * 0.0235f, height + MathF.Sin(i * 0.6f) * i * 0.0235f, -0.1f))],
            0.05f, Bright.White, steps: 1);
        make.Obstacle(new Vector3(0.6f, 2, 0.6f), default);
    });
}

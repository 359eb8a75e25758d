/*
 * Builds the roadside sign from two parts that can turn apart from each other: Bottom with the
 * posts and lamps, and Top with the painted board. AddTo puts a sign into a piece of road and
 * hands DrivingBillboard the parts, bulbs, glows and splinters that it turns, tints, fades and
 * plays. It finds the parts by their names and repeats the places of the bulbs for the glows, so a
 * change in the model has to be made there too.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Shows a motorbike before the sun, for all who wonder where this road leads.</summary>
internal static class Billboard
{
    /// <summary>
    /// Counted from the piece that carries the sign.
    /// </summary>
    public static readonly Vector3 Place = new(-0.6f, 0, 12.9f);

    private static readonly Sprite Shine = new(EffectPictures.Glow.MainTexture!, pixelsPerUnit: 64);

    private static readonly Model Look = new("Billboard", make =>
    {
        make.Part("Bottom", default, static bottom =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                bottom.Rod(new Vector3(side * 1.7f, 0, 0.1f), new Vector3(side * 1.7f, 2.1f, 0.1f), 0.11f, Calm.Bark);
            }

            bottom.Block(new Vector3(4.9f, 0.14f, 0.5f), new Vector3(0, 1.7f, -0.2f), RoadLook.Rust, round: 0.05f);
            for (int i = 0; i < 4; i++)
            {
                // The bulbs come to x = -1.875, -0.625, 0.625 and 1.875. They are parts of their
                // own because AddTo collects their renderers by the name "Bulb", to be tinted
                // without the posts.
                bottom.Part("Bulb", new Vector3((i - 1.5f) * 1.25f, 1.92f, -0.36f), static bulb =>
                {
                    bulb.Finish = Finish.Glowing;
                    bulb.Ball(0.11f, default, Calm.LampLight);
                });
            }
        });
        // The origin is the board's lower left corner, so a turn about z swings the board round
        // that corner and not round its middle.
        make.Part("Top", new Vector3(-2.3f, 1.95f, 0), static top =>
        {
            // Brings the painting back from the corner to the middle of the sign: -2.3 + 2.3 = 0.
            const float middle = 2.3f;
            top.Block(new Vector3(4.8f, 2.5f, 0.16f), new Vector3(middle, 0, 0), RoadLook.Cream, round: 0.07f);
            // From here on the layers come nearer to the viewer, towards smaller z, beginning just
            // before the board's face at -0.08. At equal depth they would flicker through each
            // other.
            top.Flat(Outlines.Rectangle(4.4f, 2.1f), new Vector3(middle, 1.25f, -0.085f), RoadLook.Turquoise);
            top.Flat(Outlines.Circle(0.72f), new Vector3(middle + 1, 1.4f, -0.09f), Bright.Sun);
            top.Flat([new(-2.2f, -0.5f), new(2.2f, -0.5f), new(2.2f, 0.1f), new(0.9f, 0.34f), new(-0.5f, 0), new(-2.2f, 0.24f)],
                new Vector3(middle, 0.7f, -0.095f), RoadLook.Canyon);
            foreach (float x in (ReadOnlySpan<float>)[-0.95f, 0.5f])
            {
                top.Cutout(Outlines.Circle(0.36f), 0.05f, new Vector3(middle + x, 0.62f, -0.1f), Bright.Ink, round: 0.01f);
                top.Cutout(Outlines.Circle(0.17f), 0.06f, new Vector3(middle + x, 0.62f, -0.11f), RoadLook.Cream, round: 0.01f);
            }

            top.Cutout([new(-0.9f, 0), new(-0.2f, -0.16f), new(0.45f, 0.02f), new(0.36f, 0.55f), new(0.12f, 0.5f), new(-0.3f, 0.26f),
                new(-1, 0.3f)], 0.07f, new Vector3(middle - 0.2f, 0.7f, -0.12f), Bright.Cherry, round: 0.02f);
            // The upper corner away from the pivot. As it belongs to Top, a line that holds it
            // goes along when the board turns.
            top.Spot("Corner", new Vector3(middle * 2, 2.4f, -0.1f));
        });
    });

    public static void AddTo(SceneObject piece)
    {
        SceneObject billboard = Look.Make(piece.Transform, Place);
        // Belongs to the whole sign, so it doesn't tilt with Top.
        billboard.AddTouchBox(new Vector3(0, 2.6f, 0.3f), new Vector3(4.9f, 3.4f, 0.2f));
        billboard.Add<AnswersTouch>(it => it.soundGroup = "sfx_knock");
        SceneObject bottom = billboard.Find("Bottom")!;
        billboard.Add<DrivingBillboard>(it =>
        {
            it.bulbs = [.. bottom.GetAllInChildren<MeshRenderer>(includeInactive: true).Where(static part => part.SceneObject.Name == "Bulb")];
            it.impact = billboard.AddParticles("Splinters", new Vector3(0.6f, 2.4f, -0.3f), static splinters =>
            {
                Particles.MakeCrumbs(splinters);
                (splinters.loops, splinters.size, splinters.speed) = (false, (0.1f, 0.3f), (2, 5));
                splinters.startColors = new Gradient(RoadLook.Cream, RoadLook.Rust);
            });
            (it.billboardTop, it.billboardBottom, it.billboardCornerPosition) =
                (billboard.Find("Top")!.Transform, bottom.Transform, billboard.Find("Corner")!.Transform);
            // The same x as the bulbs, half a unit before them or less. They hang on Bottom and so
            // lean with it.
            it.lights = [.. Enumerable.Range(0, 4)
                .Select(i => new SceneObject("Lamp's shine", bottom.Transform, new Vector3((i - 1.5f) * 1.25f, 2.4f, -0.5f))
                    .Add<SpriteRenderer>(shine =>
                (shine.sprite, shine.size, shine.color) = (Shine, new Vector2(1.6f), Calm.LampLight)))];
        });
    }
}

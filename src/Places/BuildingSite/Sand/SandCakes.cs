/*
 * Sets out a plate with a sand cake on it and a bucket beside it. AddTo makes the cake as a thing
 * with the SandCake trait and then serves it on the plate. The models are static, so every call
 * builds from the same ones.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>A cake out of a bucket, with a shell on top. Whoever is made of sand himself loves it, and grows a little.</summary>
internal static class SandCakes
{
    private static readonly Model Cake = new("Sand cake", static make =>
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(0.34f, 0), new(0.25f, 0.4f), new(0, 0.42f)], default, Color.FromHex("F4CD84"), round: 0.04f,
            low: Color.FromHex("CF9A55"));
        // Five blocks stand in a ring, a fifth of a turn apart. The 72 degrees below are that same
        // fifth, so each block turns along with its place; another number of blocks needs both
        // changed.
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 5);
            make.Block(new Vector3(0.12f, 0.1f, 0.1f), new Vector3(sine * 0.19f, 0.39f, cosine * 0.19f), Color.FromHex("F4CD84"),
                new Vector3(0, 72 * i, 0), round: 0.025f);
        }

        make.Ball(new Vector3(0.1f, 0.08f, 0.1f), new Vector3(0, 0.45f, 0), Bright.Rose);
    });

    private static readonly Model Plate = new("Sand plate", static make =>
    {
        make.Can(0.52f, 0.1f, default, Bright.Blue, round: 0.04f);
        make.Spot("Place", new Vector3(0, 0.1f, 0));
    });

    private static readonly Model Bucket = new("Bucket", static make =>
    {
        make.Turned([new(0, 0), new(0.2f, 0), new(0.26f, 0.44f), new(0.29f, 0.46f), new(0.23f, 0.46f), new(0.2f, 0.1f), new(0, 0.1f)],
            default, Bright.Cherry, round: 0.02f);
        make.Tube([new(-0.27f, 0.42f, 0), new(-0.14f, 0.72f, 0), new(0.14f, 0.72f, 0), new(0.27f, 0.42f, 0)], 0.022f, Bright.White);
    });

    public static void AddTo(Scene scene, Vector3 place)
    {
        // The cake has to exist before the plate can serve it. It is given the same burst that
        // SandBoulder leaves when it crumbles.
        SceneObject cake = Thing.Make(Cake, SandTraits.SandCake);
        cake.MakeThrowable(SandEffects.Burst, "Impact_sand");
        Plate.AddTo(scene, place).Serve(cake);
        Bucket.AddTo(scene, place + new Vector3(-0.95f, 0, 0.1f)).AnswerTouch("sfx_knock", swing: 7);
    }
}

namespace Gallery;

/// <summary>
/// The smallest whole place: whoever stands there can be carried, fed and sent about, and everything answers.
/// Begin a new place with a copy of it, and give each corner a file of its own once it grows.
/// </summary>
internal static class SnowPicnic
{
    public const string Name = "SnowPicnic";

    public static void Build(Scene scene)
    {
        SceneObject snow = Landscape.Winter.AddTo(scene, width: 16, seed: 4);
        Landscape.Winter.Plant(scene, width: 16, seed: 4);
        SceneObject services = PlaySet.AddTo(scene, snow);
        scene.PlayMusic("PlayMusic");

        MonoActor kippo = scene.AddFigure(Heroes.Kippo, -1, -0.8f);
        scene.AddFigure(Heroes.Twirlo, 1, -1.2f);
        scene.AddBall(Toys.StarBall, 2.6f, -1.6f);

        ComposablePeggedActivity bench = Furniture.Bench.AddTo(scene, new Vector3(-4, 0, 2)).AddSeat(Traits.Sitting);
        bench.optionalInitialActor = kippo;
        PlaySetHandling.InviteBored(services, bench);
        Furniture.PicnicTable.AddTo(scene, new Vector3(0.4f, 0, 2.2f)).Serve(Thing.Make(Food.Cupcake, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
        WinterThings.Snowman.AddTo(scene, new Vector3(4.4f, 0, 2.4f)).AnswerTouch("sfx_squeak", Particles.Hearts, new Vector3(0, 2, -0.5f), swing: 8);
    }
}

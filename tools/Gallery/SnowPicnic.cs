using Bravonauts.InView;

namespace Gallery;

/// <summary>
/// The smallest whole place: whoever stands there can be carried, fed and sent about, and everything answers.
/// Begin a new place with a copy of it, and give each corner a file of its own once it grows.
/// </summary>
public static class SnowPicnic
{
    public const string Name = "SnowPicnic";

    public static void Build(Scene scene)
    {
        Landscape winter = Landscape.Winter;
        PlaySet.AddTo(scene, ground: winter.AddTo(scene, width: 16, seed: 4));
        scene.PlayMusic("PlayMusic");
        foreach (SceneObject plant in winter.Plant(scene, width: 16, seed: 4))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);

            // There are always others beside it.
            plant.Add<MayBeHidden>();
        }

        MonoActor kippo = scene.AddFigure(Heroes.Kippo, -1, -0.8f);
        scene.AddFigure(Heroes.Twirlo, -1.6f, -1.2f);
        scene.AddBall(Toys.StarBall, 2.6f, -1.6f);

        ComposablePeggedActivity bench = Furniture.Bench.AddTo(scene, new Vector3(-4, 0, 2)).AddSeat(Traits.Sitting);
        bench.optionalInitialActor = kippo;

        SceneObject table = Furniture.PicnicTable.AddTo(scene, new Vector3(0.6f, 0, 2.2f));
        table.AddSeat(Traits.Sitting);
        table.Serve(Thing.Make(Food.Cupcake, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));

        MusicBox.AddTo(scene, new Vector3(4.6f, 0, 1.8f));
    }
}

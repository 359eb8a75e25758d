using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Gallery;

namespace Rehearsals;

/// <summary>Notes how somebody fares whom a finger brings to the seats, slides and stalls of the playground, each alone on its plot.</summary>
internal static class GuestsReader
{
    private const float SecondsToSettle = 0.5f;
    private const float SecondsOnTheWay = 0.6f;
    private const float SecondsAfterwards = 3;

    /// <summary>The others wait in front of the toy.</summary>
    private const float WhereOthersWait = -1.5f;

    /// <summary>Since he was let go.</summary>
    private static readonly float[] Moments = [0.5f, 2, 5];

    public static Looks Read(Stage stage, int luck)
    {
        Looks looks = new();
        Playground.Register(stage);
        foreach (string plot in Playground.PlotNames)
        {
            Open(stage, plot, luck);
            foreach (string target in DropTarget.AllIn(stage.Scenes.Active).Where(static target => target.IsOpen && target.IsInPicture)
                .Select(static target => target.Name).DistinctBy(KindOf).ToArray())
            {
                MonoActor guest = Open(stage, plot, luck);
                Vector2 place = DropTarget.AllIn(stage.Scenes.Active).First(found => found.Name == target).PointFor(new Vector2(0.5f, 0.5f));
                Watch(stage, looks, $"{plot["Playground ".Length..]}, {LooksReader.NameOf(target).Replace('/', ' ')}", guest, place);
            }
        }

        return looks;
    }

    /// <summary>Of several seats in a row one is enough.</summary>
    private static string KindOf(string target) => string.Concat(target.Split(" (")[0].Where(static letter => !char.IsDigit(letter)));

    /// <summary>With one guest, who has the toy to himself.</summary>
    private static MonoActor Open(Stage stage, string plot, int luck)
    {
        Rng.Source.Seed(luck);
        Scene scene = stage.Scenes.Open(plot);
        MonoActor[] others = [.. scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid) && actor.Transform.Position.Z < WhereOthersWait)];
        MonoActor guest = others.First(static actor => actor.Has(Traits.Kippo));
        foreach (MonoActor other in others.Where(other => other != guest))
        {
            other.SceneObject.Destroy();
        }

        guest.Get<Habits>()!.Enabled = false;
        stage.Run(SecondsToSettle);
        return guest;
    }

    private static void Watch(Stage stage, Looks looks, string name, MonoActor guest, Vector2 place)
    {
        using Portrait portrait = new(stage, looks, name, guest);
        Vector2 home = ScreenPlaces.Of(guest.SceneObject).Center;
        Finger finger = new(stage);
        finger.Drag(home, place, SecondsOnTheWay);
        float past = 0;
        foreach (float moment in Moments)
        {
            stage.Run(moment - past);
            past = moment;
            portrait.Take(moment);
        }

        // Whoever has left should be as before.
        finger.Drag(ScreenPlaces.Of(guest.SceneObject).Center, home, SecondsOnTheWay);
        stage.Run(SecondsAfterwards);
        portrait.Take("afterwards");
    }
}

/*
 * Plays through the playground with a simulated finger, plot by plot, and records what becomes of
 * the guest. For each plot, Read opens it once to list seats and things by name, then opens it
 * again for each of them, so that no trial starts from what another left behind. Open leaves one
 * guest in front of the toy, the finger drags or taps, and Watch takes the looks. Finger, records
 * and the names already seen are shared by all plots.
 */
using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Gallery;

namespace Rehearsals;

/// <summary>
/// Notes how somebody fares whom a finger brings to each seat of the playground, and who gets each thing that lies about there. He has the toy
/// to himself.
/// </summary>
internal sealed class GuestsReader
{
    private const float SecondsToSettle = 0.5f;
    private const float SecondsOnTheWay = 0.6f;
    private const float SecondsAfterwards = 3;

    /// <summary>The others wait in front of the toy.</summary>
    private const float WhereOthersWait = -1.5f;

    /// <summary>Since the finger let go.</summary>
    private static readonly float[] Moments = [0.5f, 2, 5];

    private readonly Stage stage;
    private readonly int luck;
    private readonly Looks looks = new();
    private readonly Finger finger;
    /// <summary>
    /// Kept over all plots: a thing whose shortened name was seen in an earlier plot isn't tried
    /// again.
    /// </summary>
    private readonly HashSet<string> given = [];

    private GuestsReader(Stage stage, int luck) => (this.stage, this.luck, finger) = (stage, luck, new Finger(stage));

    public static Looks Read(Stage stage, int luck)
    {
        GuestsReader reader = new(stage, luck);
        foreach (string plot in Playground.PlotNames)
        {
            reader.Read(plot);
        }

        return reader.looks;
    }

    private void Read(string plot)
    {
        Open(plot);
        // Names are kept, not targets, as the plot is opened anew for each trial. Digits and
        // whatever follows " (" don't count, so "Swing 1" and "Swing 2 (left)" would be one kind,
        // and the first stands for both.
        string[] seats = [.. DropTarget.AllIn(stage.Scenes.Active).Where(static target => target is { IsForPeople: true, IsOpen: true, IsInPicture: true })
            .Select(static target => target.Name).DistinctBy(KindOf)];
        string[] things = [.. Things().Select(static thing => thing.SceneObject.Name).Where(name => given.Add(LooksReader.NameOf(name)))];
        foreach (string seat in seats)
        {
            MonoActor guest = Open(plot);
            using Portrait portrait = new(stage, looks, $"{plot["Playground ".Length..]}, {LooksReader.NameOf(seat).Replace('/', ' ')}", guest);
            // Remembered before he is moved, as the way back ends here. Where he is by then is
            // asked afresh.
            Vector2 home = PlaceOf(guest);
            finger.Drag(home, DropTarget.AllIn(stage.Scenes.Active).First(found => found.Name == seat).PointFor(new Vector2(0.5f, 0.5f)), SecondsOnTheWay);
            Watch(portrait, "");

            // Whoever has left should be as before.
            finger.Drag(PlaceOf(guest), home, SecondsOnTheWay);
            stage.Run(SecondsAfterwards);
            portrait.Take("afterwards");
        }

        foreach (string name in things)
        {
            MonoActor guest = Open(plot);
            // First throws if the name is gone, so each opening has to bring the same things as
            // the first.
            MonoActor thing = Things().First(thing => thing.SceneObject.Name == name);
            using Portrait portrait = new(stage, looks, $"{LooksReader.NameOf(name)} for a guest", guest, thing);
            finger.Drag(PlaceOf(thing), PlaceOf(guest), SecondsOnTheWay);
            // One second after the finger let go of the thing, and before the tap, to tell being
            // given it from using it.
            stage.Run(1);
            portrait.Take("held");
            finger.Tap(PlaceOf(guest));
            Watch(portrait, "tapped ");
        }
    }

    /// <summary>Of several seats in a row one is enough.</summary>
    private static string KindOf(string target) => string.Concat(target.Split(" (")[0].Where(static letter => !char.IsDigit(letter)));

    private static Vector2 PlaceOf(MonoActor actor) => ScreenPlaces.Of(actor.SceneObject).Center;

    /// <summary>
    /// Looks at the active scene whenever it is enumerated, so a plot must be open by then. What
    /// can't be touched on the screen is left out.
    /// </summary>
    private IEnumerable<MonoActor> Things() =>
        stage.Scenes.Active.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Thing) && ScreenPlaces.TryFindTouchable(actor.SceneObject, out _));

    private MonoActor Open(string plot)
    {
        // Seeded before the plot opens, so that chance in setting it up starts alike each time.
        Rng.Source.Seed(luck);
        MonoActor[] others = [.. stage.Scenes.Open(plot).FindAll<MonoActor>()
            .Where(static actor => actor.Has(Traits.Humanoid) && actor.Transform.Position.Z < WhereOthersWait)];
        // Throws if nobody with this trait waits at a Z below -1.5. Humanoids further back are
        // neither chosen nor removed.
        MonoActor guest = others.First(static actor => actor.Has(Traits.Kippo));
        foreach (MonoActor other in others.Where(other => other != guest))
        {
            other.SceneObject.Destroy();
        }

        guest.Get<Habits>()!.Enabled = false;
        stage.Run(SecondsToSettle);
        return guest;
    }

    private void Watch(Portrait portrait, string how)
    {
        float past = 0;
        foreach (float moment in Moments)
        {
            // Moments count from the start, so only the difference is run: 0.5, 1.5 and 3 seconds
            // lead to looks at 0.5, 2 and 5.
            stage.Run(moment - past);
            past = moment;
            portrait.Take($"{how}{moment}");
        }
    }
}

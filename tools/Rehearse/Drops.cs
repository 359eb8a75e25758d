using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>
/// Lets go what a finger can carry at a dozen points over each place that takes it, and a little beside, and tells how often it got there.
/// A child aims with what the picture shows: for a seat that is where somebody would be seen who sits there, for anything else all of it.
/// </summary>
/// <param name="only">A part of the name of those to try.</param>
internal sealed class Drops(Rehearsal rehearsal, string only)
{
    /// <summary>Most places have greeted the child by then.</summary>
    private const float SecondsToArrive = 12;

    /// <summary>Somebody may be busy there, or in the way.</summary>
    private const int MostTries = 3;
    private const float SecondsToBeTaken = 1.5f;
    private const float SecondsToRest = 0.6f;

    /// <summary>Units from the target to where the thing waits.</summary>
    private static readonly float[] Aside = [-3, 3, -4.5f, 4.5f, -6, 6];

    private const float FarAway = 9;

    /// <summary>Of a child that plays on, until what comes in the middle of a story has come.</summary>
    private const float MostSecondsOfPlay = 600;
    private const float SecondsBetweenLooks = 15;

    /// <summary>Of what is seen of somebody: the rest is arms and hats.</summary>
    private const float ShareOfBody = 0.6f;

    private readonly HashSet<string> done = [];
    private string scene = "";
    private float? view;
    private bool isInStory;

    private Stage Stage => rehearsal.Stage;

    private ICastingService Cast => Stage.Scenes.Active.Container.Require<ICastingService>();

    public void TryAll()
    {
        scene = Stage.Scenes.Active.Name;
        rehearsal.Step(SecondsToArrive);
        if (Stage.Scenes.Active.FindAll<MonoActor>().Count == 0)
        {
            new PegDrops(rehearsal, only).TryAll();
            return;
        }

        string[] kinds = [.. Kinds()];
        foreach (DropTarget target in Targets().Where(static target => target.IsOpen))
        {
            view = null;
            string name = target.Name;
            List<string> results = [];
            foreach (string kind in kinds.Where(kind => target.IsForPeople == (kind == kinds[0])))
            {
                if (Try(kind, name) is { } result)
                {
                    results.Add($"{kind} {result}");
                }
            }

            if (results.Count > 0)
            {
                done.Add(name);
                rehearsal.Say($"{name}: {string.Join(", ", results)}");
            }
        }

        TryWhatComesLater();
        rehearsal.Reopen(scene);
        rehearsal.Step(SecondsToArrive);
        new BrickDrops(rehearsal, only).TryAll();
        new ModuleDrops(rehearsal, only).TryAll();
    }

    private IEnumerable<DropTarget> Targets() => DropTarget.AllIn(Stage.Scenes.Active).Where(target => target.Name.Contains(only, StringComparison.OrdinalIgnoreCase));

    /// <summary>Cars that drive up, what has to be mended: a child plays until they are there.</summary>
    private void TryWhatComesLater()
    {
        rehearsal.Reopen(scene);
        rehearsal.Step(SecondsToArrive);
        isInStory = true;
        Dictionary<(string Kind, string Target), DropTally> tallies = [];
        using var child = new ChildWithHabit(Stage, Habit.Things, new RandomSource(1));
        for (float left = MostSecondsOfPlay; left > 0; left -= SecondsBetweenLooks)
        {
            string[] kinds = [.. Kinds()];
            foreach (string name in Targets().Where(target => target.IsOpen && target.IsInPicture && !done.Contains(target.Name))
                .Select(static target => target.Name).ToArray())
            {
                foreach (string kind in kinds)
                {
                    TryInStory(kind, name, tallies);
                }
            }

            for (int frames = (int)(SecondsBetweenLooks * Clock.FramesPerSecond); frames > 0; frames--)
            {
                child.Act();
                rehearsal.Step();
            }
        }

        foreach (((string kind, string target), DropTally tally) in tallies.Where(static tried => tried.Value.IsOfUse).OrderBy(static tried => tried.Key))
        {
            rehearsal.Say($"{target}, later: {kind} {tally}");
        }

        isInStory = false;
    }

    private void TryInStory(string kind, string name, Dictionary<(string Kind, string Target), DropTally> tallies)
    {
        const int enoughToSee = 2;
        if (DropTarget.AllIn(Stage.Scenes.Active).Find(target => target.Name == name) is not { } found || found.IsForPeople != (kind == Kinds().FirstOrDefault()))
        {
            return;
        }

        DropTally tally = tallies.TryGetValue((kind, name), out DropTally? known) ? known : tallies[(kind, name)] = new DropTally();
        while (tally.Tried < (tally.IsOfUse ? DropTally.Drops : enoughToSee))
        {
            int before = tally.Tried;

            // From the middle on, where it shows at once whether it belongs there.
            DropOnce(kind, name, DropTally.ShareOf((tally.Tried + DropTally.Drops / 2 - 1) % DropTally.Drops), tally);
            if (tally.Tried == before)
            {
                return;
            }
        }
    }

    /// <summary>One figure stands for all of them.</summary>
    private IEnumerable<string> Kinds()
    {
        SceneObject[] carried = Carried();
        return carried.Where(static thing => thing.Get<MonoActor>()!.Has(Traits.Hero)).OrderBy(static hero => hero.Name == "Kippo_Character" ? 0 : 1).Take(1)
            .Concat(carried.Where(static thing => thing.Get<MonoActor>()!.Has(Traits.Thing)))
            .Select(SceneCast.CleanName).Distinct();
    }

    /// <summary>None if it doesn't belong there, or not yet.</summary>
    private DropTally? Try(string kind, string name)
    {
        DropTally tally = new();
        if (!DropOnce(kind, name, new Vector2(0.5f, 0.5f), new DropTally()) && !DropOnce(kind, name, new Vector2(0.5f, 0.7f), new DropTally()))
        {
            return null;
        }

        for (int i = 0; i < DropTally.Drops; i++)
        {
            DropOnce(kind, name, DropTally.ShareOf(i), tally);
        }

        return tally.Tried > 0 ? tally : null;
    }

    /// <summary>Whether it belongs there, as far as one can tell.</summary>
    private bool DropOnce(string kind, string name, Vector2 share, DropTally tally)
    {
        for (int i = 0; i < MostTries && !isInStory && FindBoth(kind, name) is null; i++)
        {
            Reopen();
        }

        if (FindBoth(kind, name) is not var (thing, target))
        {
            return false;
        }

        bool belongs = target.IsFor(thing.Get<MonoActor>()!);
        if (!ScreenPlaces.TryFindTouchable(thing, out Vector2 from))
        {
            return false;
        }

        var hand = new CarryingHand(rehearsal);
        hand.Carry(thing, from, () => target.PointFor(share));
        if (!target.HasRoomFor(thing.Get<MonoActor>()!))
        {
            // What a child takes from there grows anew.
            hand.LetGo();
            return belongs;
        }

        bool isTaken = IsTaken(thing, target, hand);
        SceneObject? taker = thing.IsDestroyed ? null : thing.Transform.Parent?.SceneObject;
        tally.IsOfUse |= isTaken;
        tally.Count(isTaken || IsHandedOver(taker, hand) || IsMeantForOther(thing, taker, hand, target), hand, taker);
        return isTaken || belongs;
    }

    /// <summary>Who lets a thing go right before another piece of furniture, or between its parts, means that one.</summary>
    private static bool IsMeantForOther(SceneObject thing, SceneObject? taker, CarryingHand hand, DropTarget target)
    {
        if (taker == null || taker.GetInParents<MonoActor>() != null || (hand.Seen is { } seen && target.IsPart(seen)))
        {
            return false;
        }

        SceneObject other = (taker.Transform.Parent ?? taker.Transform).SceneObject;
        (Rect meant, Rect beside) = (target.Picture(thing), DropTarget.PictureOf(other, thing));
        return (hand.Seen?.Transform.IsBelow(other.Transform) ?? false) || IsOnlyBeforeOther(hand.Place) || IsOnlyBeforeOther(hand.Held.Center);

        bool IsOnlyBeforeOther(Vector2 point) => beside.Contains(point) && !meant.Contains(point);
    }

    /// <summary>Whoever stands before a table is meant, too, when any part of the thing hangs before him.</summary>
    private static bool IsHandedOver(SceneObject? taker, CarryingHand hand)
    {
        if (taker?.GetInParents<MonoActor>() is not { } holder)
        {
            return false;
        }

        Rect seen = ScreenPlaces.Of(holder.SceneObject);
        Rect body = new(seen.Center.X - seen.Width / 2 * ShareOfBody, seen.Y, seen.Width * ShareOfBody, seen.Height);
        return body.Contains(hand.Place) || body.Contains(Vector2.Clamp(body.Center, hand.Held.Min, hand.Held.Max));
    }

    private (SceneObject Thing, DropTarget Target)? FindBoth(string kind, string name)
    {
        if (DropTarget.AllIn(Stage.Scenes.Active).Find(target => target.Name == name) is not { } target)
        {
            return null;
        }

        foreach (SceneObject thing in AllOf(kind))
        {
            // While one is tried another may be eaten.
            if (thing.Exists() && target.Wants(thing.Get<MonoActor>()!) && TryPlaceAside(thing, target))
            {
                return (thing, target);
            }
        }

        return null;
    }

    private void Reopen()
    {
        rehearsal.Reopen(scene);
        rehearsal.Step(SecondsToArrive);
        if (view is { } x)
        {
            LookAt(x);
        }
    }

    /// <summary>Where one hero is busy another one will do.</summary>
    private SceneObject[] AllOf(string kind)
    {
        SceneObject[] carried = Carried();
        return Array.Find(carried, thing => SceneCast.CleanName(thing) == kind) is { } first && first.Get<MonoActor>()!.Has(Traits.Hero)
            ? [first, .. carried.Where(thing => thing != first && thing.Get<MonoActor>()!.Has(Traits.Hero))]
            : [.. carried.Where(thing => SceneCast.CleanName(thing) == kind)];
    }

    private SceneObject[] Carried() =>
        [.. SceneCast.Touchables(Stage).Where(static thing => thing.Get<MonoActor>() != null && thing.Hears(PointerEvent.Drag))];

    /// <summary>Free, on the ground in front, and in the picture with the target.</summary>
    private bool TryPlaceAside(SceneObject thing, DropTarget target)
    {
        MonoActor actor = thing.Get<MonoActor>()!;
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return false;
        }

        foreach (IActor sitter in target.Sitters.Append(actor).ToArray())
        {
            Cast.Free(sitter, Cast.GetActorOwnerStream(sitter).Value);
            sitter.GetActorComponent<IAnchoringComponent>()?.SetPosition(target.Place with { X = target.Place.X + FarAway, Y = 0 }, "base");
        }

        rehearsal.Step(0.1f);
        if (thing.IsDestroyed || anchoring.IsPegged())
        {
            return false;
        }

        if (!target.IsInPicture && !isInStory)
        {
            view = target.Place.X;
            LookAt(target.Place.X);
        }

        if (!target.IsInPicture)
        {
            return false;
        }

        foreach (float way in Aside)
        {
            anchoring.SetPosition(new Vector3(target.Place.X + way, 0, -0.5f), "base");
            rehearsal.Step(SecondsToRest);
            if (thing.IsDestroyed)
            {
                return false;
            }

            if (ScreenPlaces.TryFindTouchable(thing, out _) && actor.Has(Traits.Idle))
            {
                return true;
            }
        }

        return false;
    }

    private void LookAt(float x)
    {
        if (Stage.Scenes.Active.TryLookAt(x))
        {
            rehearsal.Step(0.2f);
        }
    }

    private bool IsTaken(SceneObject thing, DropTarget target, CarryingHand hand)
    {
        bool isTaken = false;
        using IDisposable watching = target.Watch(thing.Get<MonoActor>()!, () => isTaken = true);
        hand.LetGo();
        for (int frame = 0; frame < SecondsToBeTaken * Clock.FramesPerSecond; frame++)
        {
            if (isTaken || target.Has(thing))
            {
                return true;
            }

            rehearsal.Step();
        }

        return false;
    }
}

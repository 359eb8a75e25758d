using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>
/// Brings each kind of thing that a finger can carry to each other kind that is in the picture, lets it go there, and tells what then does
/// nothing: the thing only falls, and whatever it was brought to neither moves nor sounds nor looks otherwise. Each thing finds the
/// scene as it was at first.
/// </summary>
internal sealed class Pairings(Rehearsal rehearsal)
{
    private const float SecondsToArrive = 5;
    private const float SecondsOfDrag = 0.7f;
    private const float SecondsToAnswer = 1.5f;
    private const float SecondsToRest = 4;

    private Stage Stage => rehearsal.Stage;

    public void TryAll()
    {
        string scene = Stage.Scenes.Active.Name;
        rehearsal.Step(SecondsToArrive);
        string[] kinds = [.. Kinds().Where(thing => thing.Get<MonoActor>() != null).Select(SceneCast.CleanName)];
        foreach (string kind in kinds)
        {
            rehearsal.Reopen(scene);
            rehearsal.Step(SecondsToArrive);
            List<string> silent = [];
            int tried = 0;
            foreach (string goal in Kinds().Select(SceneCast.CleanName).Where(goal => goal != kind).ToArray())
            {
                if (Stage.Scenes.Active.Name != scene)
                {
                    rehearsal.Reopen(scene);
                    rehearsal.Step(SecondsToArrive);
                }

                if (Bring(kind, goal) is { } isAnswered)
                {
                    tried++;
                    if (!isAnswered)
                    {
                        silent.Add(goal);
                    }
                }
            }

            if (tried > 0)
            {
                rehearsal.Say($"{kind}, brought to {tried} others{(silent.Count > 0 ? $", is nothing to {string.Join(", ", silent)}" : "")}.");
            }
        }
    }

    private IEnumerable<SceneObject> Kinds() =>
        SceneCast.Touchables(Stage).Where(thing => ScreenPlaces.TryFindTouchable(thing, out _)).DistinctBy(SceneCast.CleanName);

    /// <summary>None if there was no way to try.</summary>
    private bool? Bring(string kind, string goal)
    {
        if (Find(kind) is not { } thing || Find(goal) is not { } target || thing.Get<MonoActor>() is not { } actor)
        {
            return null;
        }

        using var signs = new SignsOfLife(Stage, target) { Ignored = thing };
        signs.Remember();
        rehearsal.Step(0.4f);
        signs.Compare();
        if (!ScreenPlaces.TryFindTouchable(thing, out Vector2 from) || !ScreenPlaces.TryFindTouchable(target, out Vector2 to))
        {
            return null;
        }

        var finger = new Finger(Stage) { PlaysStage = false };
        finger.Drag(from, to, SecondsOfDrag);
        bool isCarried = false, isAnswered = false;
        for (int frame = 0; finger.IsBusy || (!isAnswered && frame < (SecondsOfDrag + SecondsToAnswer) * Clock.FramesPerSecond); frame++)
        {
            rehearsal.Step();
            isCarried |= !thing.IsDestroyed && actor.Has(Traits.Dragged);
            isAnswered |= signs.ShowOwn();
        }

        isAnswered |= thing.IsDestroyed || (!actor.Has(Traits.Idle) && !actor.Has(Traits.InAir));
        rehearsal.Step(SecondsToRest);
        return isCarried ? isAnswered : null;
    }

    private SceneObject? Find(string kind) => SceneCast.Touchables(Stage)
        .Find(thing => SceneCast.CleanName(thing) == kind && ScreenPlaces.TryFindTouchable(thing, out _));
}

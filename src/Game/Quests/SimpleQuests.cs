/*
 * Small quests that do their whole work inside StartQuest and answer with a single Free before the
 * call's result is even subscribed to. CanPerform is the check to make first, since it looks for
 * the component, ownership or behaviour that the start relies on. When QuestRounds runs one of
 * them, Free makes it release the actor if the host still owns it, so no further round follows.
 */
using Bravonauts.Casting;
using quillory.utils;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Quests;

/// <summary>Ends the actor's walk and keeps it from walking.</summary>
public sealed class DisableMovementComponentQuest : Component, IActorQuest
{
    /// <summary>Others walk round it.</summary>
    public bool enableObstacle;

    public bool CanPerform(IActor actor, IActivity hostActivity) => actor.GetActorComponent<IMovementComponent>() != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        // This quest has no step that switches walking on again when it ends.
        actor.SwitchWalkingOff(enableObstacle);
        return Observable.Return(QuestReturn.Free);
    }
}

/// <summary>Lets the actor go at once, whatever comes after this quest.</summary>
public sealed class FreeActorQuest : Component, IActorQuest
{
    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        // Freeing comes before the result, so a listener that checks ownership on the result, as
        // QuestRounds does, sees the state after the release.
        castingService.Free(actor, hostActivity);
        return Observable.Return(QuestReturn.Free);
    }
}

public sealed class PlaySoundQuest : Component, IActorQuest
{
    public string soundGroup = "";
    public bool shouldSoundFollow = true;

    public bool CanPerform(IActor actor, IActivity hostActivity) => actor.GetActorComponent<ISoundComponent>() != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        // The result doesn't wait for the sound to end, and an actor without a sound component
        // still gets Free.
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundGroup(soundGroup, origin: null, shouldSoundFollow);
        return Observable.Return(QuestReturn.Free);
    }
}

/// <summary>Puts a new thing, any one of several, into the actor's hand.</summary>
public sealed class HoldRandomSpawnedActorQuest : Activity, IActorQuest
{
    [Required] public List<MonoActor> actorToHoldPrefabs = [];

    /// <summary>By which of its anchors the thing is held.</summary>
    public string anchorToBeHeld = "hold";
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;

    public bool CanPerform(IActor actor, IActivity hostActivity) =>
        actor.GetActorComponent<INewInventoryComponent>() != null && holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        // Needs at least one prefab, as index 0 of an empty list throws.
        MonoActor template = actorToHoldPrefabs.InPlaceSuffle()[0];
        Log.Info($"spawning {template}");
        MonoActor thing = template.Spawn();
        TakeIn(thing);
        IHoldActorBehaviour? hold = holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour;
        Log.Info($"hold behaviour: {hold}");
        // Without a behaviour the left side is null, which is not true, so the new thing is
        // destroyed below instead of being left over.
        bool isHeld = hold?.Activate((thing, anchorToBeHeld)).Result == true;
        Log.Info($"{actor} hold response: {isHeld}");
        if (isHeld)
        {
            // Relies on CanPerform having found the inventory component.
            actor.GetActorComponent<INewInventoryComponent>()!.ReleaseToInventoryActivity(thing);
        }
        else
        {
            thing.DestroyIt();
        }

        return Observable.Return(QuestReturn.Free);
    }
}

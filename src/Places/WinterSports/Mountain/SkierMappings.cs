using Bravonauts.Cameras;

namespace Bravonauts.Places.WinterSports;

/// <summary>The double who skis for somebody.</summary>
[Authored]
public sealed class SkierTraitMapping
{
    /// <summary>For whom.</summary>
    public Trait? trait;
    [Required] public MonoActor? skierActor;

    public IActor SkierActor => skierActor!;

    public bool IsMatch(ITraitQueryable who) => who.Has(trait);
}

/// <summary>For whom a double skis at the moment.</summary>
public sealed class SkierActorMapping(IActor skier)
{
    public IActor Skier => skier;

    /// <summary>None while the double is free.</summary>
    public IActor? Actor { get; private set; }

    public bool AssignActor(IActor actor)
    {
        if (Actor != null)
        {
            return false;
        }

        Actor = actor;
        return true;
    }

    public void RemoveActor() => Actor = null;
}

/// <summary>How somebody comes down the mountain, and how one sees it.</summary>
[Authored]
public sealed class TraitToNextActivityMapping
{
    public Trait? trait;

    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? nextActivityObject;

    /// <summary>Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public SceneObject? cameraTargetObject;

    public IOfferableActivity NextActivity => field ??= nextActivityObject!.Get<IOfferableActivity>()!;

    public ICameraTarget CameraTarget => field ??= cameraTargetObject!.Get<ICameraTarget>()!;

    public bool IsMatchingActor(IActor actor) => actor.Has(trait);
}

/// <summary>What is heard only while a certain double skis.</summary>
[Authored]
public sealed class SkierSoundTriggersMapping
{
    [Required] public MonoActor? skier;
    public List<SceneObject> soundTriggerObjects = [];

    public IActor Skier => skier!;

    public void ActivateSoundTriggers() => SetActive(true);

    public void DeactivateSoundTriggers() => SetActive(false);

    private void SetActive(bool active) => soundTriggerObjects.ForEach(sound => sound.SetActive(active));
}

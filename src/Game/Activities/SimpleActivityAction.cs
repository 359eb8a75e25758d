/*
 * Ties an action to two actor sources: actors from the first are requested from the host, and
 * those from the second are let go if they are here. OnWake looks the sources up and then calls
 * AfterAwake; OnStart subscribes the hooks, then the sources, and ends with AfterStart. OnWake,
 * OnStart and CastingResponse are sealed, so subclasses work through the hooks.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Activities;

/// <summary>An activity action whose actors come from one source and leave by another.</summary>
public abstract class SimpleActivityAction : MonoActivityAction
{
    /// <summary>Carries the <see cref="IActorSource"/> of those to ask for.</summary>
    public SceneObject? toCastActorSourceObject;

    /// <summary>Optional: carries the <see cref="IActorSource"/> of those to let go.</summary>
    public SceneObject? toReleaseActorSourceObject;

    /// <summary>Says who may take the actors away.</summary>
    [Required] public ActivityCastingResponse? castingResponse;

    private IActorSource? toCastActorSource;
    private IActorSource? toReleaseActorSource;

    public sealed override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        castingResponse!.GetCastingResponse(actor, activity, urgencyLevel, allowPersistentBehaviours).Result;

    protected sealed override void OnWake()
    {
        toCastActorSource = toCastActorSourceObject.OrNull()?.Get<IActorSource>();
        toReleaseActorSource = toReleaseActorSourceObject.OrNull()?.Get<IActorSource>();
        AfterAwake();
    }

    protected sealed override void OnStart()
    {
        // The hooks are subscribed before the source, because the host answers at once and a
        // source may emit during Subscribe. For an accepted actor OnResponse runs before
        // OnActorAdded.
        Responses.Subscribe(response => OnResponse(response.Actor, response.Activity, response.IsAccepted)).AddTo(this);
        Added.Subscribe(OnActorAdded).AddTo(this);
        Released.Subscribe(OnActorReleased).AddTo(this);
        if (toCastActorSource == null)
        {
            Log.Error($"{this} has no source of actors.");
        }

        toCastActorSource?.Actors.Subscribe(RequestActor).AddTo(this);
        if (toReleaseActorSource != null)
        {
            // The wait for a leaving actor begins when it is added and ends with the first match
            // or its release, so a later stay gets a wait of its own.
            Added.SelectMany(actor => toReleaseActorSource.Actors.Where(leaving => leaving == actor).Take(1).Until(this.WhenActorReleased(actor)))
                .Subscribe(ReleaseActor)
                .AddTo(this);
        }

        AfterStart();
    }

    protected virtual void AfterAwake() { }

    protected virtual void AfterStart() { }

    protected virtual void OnResponse(IActor actor, IActivity activity, bool isAccepted) { }

    protected virtual void OnActorAdded(IActor actor) { }

    protected virtual void OnActorReleased(IActor actor) { }
}

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Offers what a finger holds over a thing, as the child sees it: what belongs there again and again for as long as it does, anything
/// else when it lets go of it there. Where they are in the depth doesn't matter: what hangs from a finger is always nearer to the child.
/// </summary>
public sealed class HeldOverActorSource : LiveActorSource
{
    [Required] public Collider? place;

    /// <summary>Carries the <see cref="IActorFilter"/> of what counts.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>What has it belongs there. All else may only be on its way past.</summary>
    [Required] public Trait? belonging;

    /// <summary>How far above it still counts, in units.</summary>
    public float above = 0.9f;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>In pixels: a small finger's miss, and half of a can.</summary>
    private const float Aside = (HeldBody.Beside + 0.02f) * Screen.Height;

    private IActorFilter actorFilter = null!;
    private IActor? passing;

    protected override void OnWake() => actorFilter = actorFilterObject!.Get<IActorFilter>()!;

    protected override void OnUpdate()
    {
        if (passing.Exists() && !passing.Has(Traits.Dragged))
        {
            Pulse(passing);
        }

        passing = null;

        // From the end: whoever takes it may take it out of the scene.
        ReadOnlyObservableList<IActor> actors = castingService.AllActors;
        for (int i = actors.Count - 1; i >= 0; i--)
        {
            IActor actor = actors[i];
            if (!actor.Has(Traits.Dragged) || !IsOver(actor.Place("hold"), actor.Place("drag")))
            {
                continue;
            }

            if (actor.Has(belonging))
            {
                Pulse(actor);
                return;
            }

            passing = actorFilter.IsAllowed(actor) || actor.Has(Traits.Humanoid) ? actor : passing;
        }
    }

    /// <param name="top">Where the finger is: at the foot of the thing it is over it with this alone.</param>
    private bool IsOver(Vector3 point, Vector3 top)
    {
        Bounds bounds = place!.Bounds;
        Vector3 low = mainCamera.WorldToScreen(bounds.Min with { Z = bounds.Center.Z });
        Vector3 high = mainCamera.WorldToScreen(new Vector3(bounds.Max.X, bounds.Max.Y + above, bounds.Center.Z));
        Vector3 seen = mainCamera.WorldToScreen(point);
        const float beside = HeldBody.Beside * Screen.Height;
        return seen.X > low.X - Aside && seen.X < high.X + Aside && seen.Y < high.Y
            && MathF.Max(seen.Y, mainCamera.WorldToScreen(top).Y) > low.Y - beside;
    }
}

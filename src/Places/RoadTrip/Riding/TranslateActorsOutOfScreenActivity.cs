using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Whoever doesn't set off with the others stays behind: he waves until the road has carried him out of the picture.</summary>
public sealed class TranslateActorsOutOfScreenActivity : Activity, ITraitQueryable
{
    /// <summary>Then it is enough, wherever the picture has gone.</summary>
    private const float LongestWay = 40;

    /// <summary>Vehicles with it are under way.</summary>
    public Trait? drivingTrait = RoadTraits.UnderWay;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>How far beyond the picture's edge somebody has to be.</summary>
    public float offset = 3;
    public int groundLayers = 1 << Layers.Default;
    public List<Trait> nextActivityMustHaveAllTraits = [];
    public List<Trait> nextActivityCannotHaveAnyTraits = [];

    /// <summary>It gets everybody, out of tents and off benches too: they would vanish with them.</summary>
    public ActivityTraits myActivityTraits =
        new() { traits = [RoadTraits.StartsDrive, RoadTraits.TakesVehicles, Traits.DragActivity, Traits.Director] };
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor fallBehaviourDescriptor = Can.Fall;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => myActivityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable requester = CastingService.GetActivityTraits(asker);
        return requester.HasAll(nextActivityMustHaveAllTraits) && !requester.HasAny(nextActivityCannotHaveAnyTraits);
    }

    protected override void OnStart() => driving.IsDriving.Where(static isDriving => isDriving).Subscribe(_ =>
    {
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps.Where(map => !map.Vehicle.Has(drivingTrait)))
        {
            Cast(map.Vehicle);
            Cast(map.Driver);
        }
    }).AddTo(this);

    /// <summary>A finger that holds somebody keeps him.</summary>
    private void Cast(IActor actor)
    {
        // Whoever is taken has left his bed already.
        Transform? wayOut = (actor.GetActorComponent<IAnchoringComponent>()?.parentSnapPeg as MonoSnapPeg)?.unpegLocationForActors;
        if (!actor.Has(Traits.Dragged) && Borrow(actor) is { } stay)
        {
            LeaveBehind(stay, wayOut);
        }
    }

    private void LeaveBehind(Stay stay, Transform? wayOut)
    {
        IActor actor = stay.Actor;
        if (!actor.Has(heroTrait))
        {
            Translate(stay);
        }
        else if (!RoadGround.Carries(actor, groundLayers))
        {
            fallBehaviourDescriptor.Play(actor).Subscribe(_ => Translate(stay)).AddTo(stay);
        }
        else if (wayOut != null)
        {
            // Nobody would see him wave in a tent.
            jumpToBehaviourDescriptor.MoveTo(actor, wayOut.Position).Subscribe(_ => Wave(stay)).AddTo(stay);
        }
        else
        {
            Wave(stay);
        }
    }

    private void Wave(Stay stay)
    {
        turnToBehaviourDescriptor.Turn(stay.Actor, mainCamera.Transform.Position)
            .SelectMany(_ => waveBehaviourDescriptor.Play(stay.Actor)).Subscribe().AddTo(stay);
        Translate(stay);
    }

    private void Translate(Stay stay)
    {
        stay.Actor.SwitchWalkingOff();
        stay.Actor.GetActorComponent<Legs>()?.Rest().AddTo(stay);
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        float start = anchoring.GetPosition("default").X;
        Every.Frame.Subscribe(_ =>
        {
            Vector3 place = anchoring.GetPosition("default") - new Vector3(driving.DrivingSpeed.Value * Time.Delta, 0, 0);
            anchoring.SetPosition(place, "default");
            if (place.X < start - LongestWay || place.X + offset < CameraEdgePositions.GetLeftmostScreenPosition(mainCamera, place.Z).X)
            {
                stay.Free();
            }
        }).AddTo(stay);
    }
}

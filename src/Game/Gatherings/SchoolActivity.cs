using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// All fish below it swim as a school: each keeps its place in it, swerves from whoever comes near, and stays below the water's surface.
/// Nobody takes them away. Who leads them is the <see cref="TransformSchoolParameters"/> beside it.
/// </summary>
public sealed class SchoolActivity : BusyActivity, IComposableActivity
{
    private const float StoppingRadius = 0.1f;

    /// <summary>Farther away nobody frightens them; nearer than the second a fish flees as fast as it can.</summary>
    private const float Reach = 3;
    private const float TooNear = 0.75f;
    private const float SamePlace = 0.001f;

    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor swimFollowBehaviour = Can.Do("SwimAfter");

    /// <summary>How strongly they swerve, from far to near.</summary>
    public Curve avoidanceStrenghtCurve = Curve.Linear(0, 0, 1, 1);
    public float avoidanceMagnitude = 20;

    /// <summary>The surface.</summary>
    public float maxY = 21.53f;
    public float speed = 4;

    private readonly List<Fish> school = [];
    private readonly ReplaySubject<IActor> actors = new();
    private TransformSchoolParameters parameters = null!;

    /// <summary>All of them, also for those who ask later.</summary>
    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => Observable.Never<IActor>();

    /// <summary>Where something at a place pushes a fish, in the plane of the picture.</summary>
    public Vector3 CalculateAvoidanceVector(float avoidanceStrength, bool canBail, Vector3 origin, Vector3 pos)
    {
        Vector3 away = (origin - pos) with { Z = 0 };
        float distance = away.Length();
        if (distance is <= SamePlace or > Reach)
        {
            return Vector3.Zero;
        }

        float strength = distance <= TooNear && canBail ? 1 : avoidanceStrenghtCurve.Evaluate(1 - distance / Reach) * avoidanceStrength;
        return away / distance * avoidanceMagnitude * strength;
    }

    protected override void OnStart()
    {
        parameters = Get<TransformSchoolParameters>()!;
        foreach (IActor fish in SceneObject.GetAllInChildren<IActor>())
        {
            Stay stay = TakeIn(fish);
            fish.SwitchWalkingOff();
            stay.Activate(simpleBehaviours);
            IAnchoringComponent anchoring = fish.GetActorComponent<IAnchoringComponent>()!;
            Vector3 place = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
            var member = new Fish(anchoring, place - parameters.SchoolTarget.Value, new ObservableValue<Vector3>(place));
            school.Add(member);
            stay.Undo(() => school.Remove(member));
            swimFollowBehaviour.Run<IFollowTargetBehaviour>(fish).Behaviour?.Activate((member.Target, speed, StoppingRadius));
            actors.OnNext(fish);
        }
    }

    protected override void OnUpdate()
    {
        IReadOnlyList<ISchoolAvoidance.SchoolAvoidanceObject> toAvoid = parameters.ToAvoid.Value;
        Vector3 middle = parameters.SchoolTarget.Value;
        foreach (Fish fish in school)
        {
            Vector3 place = fish.Anchoring.GetPosition(AnchoringComponent.OwnAnchor);
            Vector3 push = Vector3.Zero;
            for (int i = 0; i < toAvoid.Count; i++)
            {
                push += CalculateAvoidanceVector(toAvoid[i].AvoidanceStrenght, toAvoid[i].CanBail, place, toAvoid[i].Position.Value);
            }

            fish.Target.Value = BelowSurface(middle + fish.Offset + push);
        }
    }

    protected override void OnDestroy() => actors.OnCompleted();

    /// <summary>Who would come out of the water goes to the side instead.</summary>
    private Vector3 BelowSurface(Vector3 place)
    {
        float excess = place.Y - maxY;
        return excess < 0 ? place : place with { X = place.X + (place.X >= 0 ? excess : -excess), Y = maxY };
    }

    /// <param name="Offset">Its place in the school.</param>
    /// <param name="Target">To where it swims.</param>
    private sealed record Fish(IAnchoringComponent Anchoring, Vector3 Offset, ObservableValue<Vector3> Target);
}

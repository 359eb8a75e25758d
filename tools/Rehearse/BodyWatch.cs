using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>
/// Complains when somebody's head or middle stays in a wall, a roof or another solid thing, when he stands in the air, and when he keeps
/// another size or tilt than his own.
/// </summary>
internal sealed class BodyWatch : Component
{
    /// <summary>No beat: who dances would be found at the same point of his hop each time.</summary>
    private const float SecondsBetweenLooks = 0.37f;

    /// <summary>So long somebody may be on his way through something.</summary>
    private const float LongestPassage = 1;

    /// <summary>So long he may hang at one point before he falls.</summary>
    private const float LongestHover = 0.7f;
    private const float LongestTrace = 8;
    private const float Farthest = 30;

    /// <summary>What is smaller is worn, or held before somebody.</summary>
    private const float SmallestThing = 1.2f;
    private const float KneeHeight = 0.5f;
    private const float NoticeableGap = 0.25f;
    private const float NoticeableStep = 0.02f;

    /// <summary>In degrees.</summary>
    private const float NoticeableTilt = 5;

    private static readonly Vector3[] Feet = [Vector3.Zero, new(0.2f, 0, 0), new(-0.2f, 0, 0)];

    /// <summary>From the shins to the hat.</summary>
    private static readonly float[] Heights = [0.3f, 0.5f, 0.7f, 1.4f, 1.8f];

    /// <summary>Flyers, who hangs on a line, and who belongs to a place as it is.</summary>
    private static readonly List<Trait> AtHomeInAir = [Traits.Floating, Traits.Flying, Traits.Flyer, Traits.Swinging, Traits.Resident];

    private readonly ConditionalWeakTable<SoftBody, Findings> findings = [];
    private MeshRenderer[] things = [];
    private MeshRenderer[] solids = [];

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    [Inject(Optional = true)]
    private readonly ICastingService? castingService;

    public static void Watch(Scene scene) => scene.Create("Body watch").Add<BodyWatch>();

    protected override void OnStart()
    {
        if (mainCamera != null)
        {
            R3.ObservableSubscribeExtensions.Subscribe(Every.Seconds(SecondsBetweenLooks), _ => Look()).AddTo(this);
        }
    }

    private void Look()
    {
        things = [.. Stage.Get<Visibility>().RendererSpan.ToArray().OfType<MeshRenderer>()
            .Where(static thing => thing is { IsSeen: true, mesh: not null } && thing.SceneObject.GetInParents<SoftBody>() == null)];
        solids = Array.FindAll(things, static thing =>
            thing.SharedMaterial is { Shader: not Shaders.UnlitTransparent, Color.A: > 0.5f, RenderQueue: < Material.TransparentQueue }
            && MathF.Max(thing.Bounds.Size.X, MathF.Max(thing.Bounds.Size.Y, thing.Bounds.Size.Z)) > SmallestThing);
        foreach (SoftBody body in SceneObject.Scene!.FindAll<SoftBody>())
        {
            if (body.IsOn && body.SceneObject.ActiveInHierarchy && IsSomebody(body) && mainCamera!.Sees(body.body!.Position))
            {
                Look(body, findings.GetOrCreateValue(body));
            }
        }
    }

    private static bool IsSomebody(SoftBody body) => body.Get<IActor>()?.Has(Traits.Humanoid) ?? body.Get<Puppet>() != null;

    private void Look(SoftBody somebody, Findings found)
    {
        IActor? actor = somebody.Get<IActor>();
        Vector3 place = somebody.body!.Position;
        bool stands = Vector3.Distance(found.Place, place) < NoticeableStep;
        found.Place = place;

        bool isHeld = LeapWatch.IsHeld(somebody);
        LookAtSize(somebody, found, isHeld);
        isHeld |= actor?.GetActorComponent<IAnchoringComponent>()!.IsPegged() ?? somebody.Transform.Parent != null;
        bool isAtHomeInAir = isHeld || (actor?.HasAny(AtHomeInAir) ?? IsFlyer(somebody.Get<Puppet>()!));
        MeshRenderer? around = isHeld ? null : ThingAround(somebody);
        bool isInside = around != null && IsSeen(place) && !IsMadeFor(around.Transform, actor) && !GivesWay(around.SceneObject, isAtHomeInAir);
        if (found.Inside.IsTooLong(isInside, SecondsBetweenLooks, LongestPassage))
        {
            Log.Error($"{somebody.SceneObject.Name} stays in {around!.SceneObject.Path}, at {place}.");
        }

        float tilt = Vectors.Angle(somebody.body.Parent!.Up, Vector3.UnitY);
        bool isInAir = stands && tilt < 90 && !isAtHomeInAir && !IsOnSomething(place) && IsSeen(place);
        if (found.InAir.IsTooLong(isInAir, SecondsBetweenLooks, LongestHover))
        {
            Log.Error($"{somebody.SceneObject.Name} stands in the air, at {place}.");
        }

        if (found.Askew.IsTooLong(stands && !isAtHomeInAir && tilt > NoticeableTilt, SecondsBetweenLooks, LongestTrace))
        {
            Log.Error($"{somebody.SceneObject.Name} stays askew by {tilt:0}°, at {place}.");
        }
    }

    private static bool IsFlyer(Puppet figure) => CommandedWatch.FloatsByNature(figure) || figure.Animator.GetBool("isFlying");

    /// <summary>His own size is the first that he keeps from one look to the next.</summary>
    private static void LookAtSize(SoftBody somebody, Findings found, bool isHeld)
    {
        float size = somebody.Transform.WorldScale.Y;
        bool isSteady = !isHeld && MathF.Abs(size - found.Size) < 0.01f;
        found.Size = size;
        found.OwnSize = found.OwnSize == 0 && isSteady ? size : found.OwnSize;

        // Who is nearly twice as large was made a giant.
        if (found.Resized.IsTooLong(isSteady && size / found.OwnSize is < 0.95f or (> 1.05f and < 1.9f), SecondsBetweenLooks, LongestTrace))
        {
            Log.Error($"{somebody.SceneObject.Name} stays {size / found.OwnSize:0.00} times as large as he was, at {found.Place}.");
        }
    }

    private MeshRenderer? ThingAround(SoftBody somebody)
    {
        Transform[] bones = [.. somebody.GetInChildren<SkinnedMeshRenderer>()?.bones ?? []];
        return Array.Find(solids, thing => Array.Exists(bones, bone => bone.SceneObject.Name switch
        {
            "Head" => Surrounds(thing, bone.ToWorldPoint(new Vector3(0, 0.27f, 0))),
            "Chest" => Surrounds(thing, bone.ToWorldPoint(new Vector3(0, 0.1f, 0))),
            _ => false,
        }));
    }

    /// <summary>Whichever way one goes from there, one meets it.</summary>
    private bool Surrounds(MeshRenderer thing, Vector3 point) => thing.Bounds.Contains(point) && Array.TrueForAll(
        [Vector3.Normalize(mainCamera!.Transform.Position - point), Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX],
        way => thing.DistanceAlong(new Ray(point + way * Farthest, -way), Farthest) != null);

    /// <summary>Who is in a house, and all of him, is only at home.</summary>
    private bool IsSeen(Vector3 place) => Stage.Get<Visibility>().CountSeen(
        mainCamera!, [.. Heights.Select(height => place + new Vector3(0, height, 0))], fewest: 1, solids.Contains) > 0;

    /// <summary>Pools and pipes take somebody in themselves.</summary>
    private bool IsMadeFor(Transform thing, IActor? actor) =>
        actor != null && castingService?.GetActorOwner(actor) is Component { Transform: var host } && (thing.IsBelow(host) || host.IsBelow(thing));

    /// <summary>A loose brick works its way out of whoever lands on it, and one flies through clouds and into bubbles.</summary>
    private static bool GivesWay(SceneObject thing, bool flies) => thing.GetInParents<Body>() is { isKinematic: false }
        || (flies && thing.GetInParents<Collider>() is not { IsTrigger: false });

    private bool IsOnSomething(Vector3 place) => Array.Exists(Feet, foot =>
    {
        var down = new Ray(place + foot + new Vector3(0, KneeHeight, 0), -Vector3.UnitY);
        return Array.Exists(things, thing => thing.DistanceAlong(down, KneeHeight + NoticeableGap) != null);
    });

    private sealed class Findings
    {
        public Vector3 Place = new(float.PositiveInfinity);
        public float Size;
        public float OwnSize;
        public Spell Inside;
        public Spell InAir;
        public Spell Askew;
        public Spell Resized;
    }
}

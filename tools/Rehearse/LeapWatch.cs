using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>
/// Complains of those who are seen here and in the next frame there, or looking another way. Who is quick, or spins, takes some frames for it.
/// </summary>
internal sealed class LeapWatch : Component
{
    /// <summary>In parts of the picture's height.</summary>
    private const float ShortestLeap = 0.1f;
    private const float AlmostAtRest = 0.025f;

    /// <summary>Who is farther off flies round and round, or has gone through a door.</summary>
    private const float LongestLeap = 0.5f;

    /// <summary>In degrees.</summary>
    private const float SmallestTurn = 40;
    private const float AlmostSteady = 15;

    /// <summary>Who is suddenly elsewhere may look another way there.</summary>
    private const float LongestStep = 1;
    private const int FramesBetweenRollCalls = 30;
    private const float SameSpot = 0.3f;

    private readonly ConditionalWeakTable<SoftBody, Moves> moves = [];
    private List<SoftBody> bodies = [];

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    public static void Watch(Scene scene) => scene.Create("Leap watch").Add<LeapWatch>();

    protected override void OnStart()
    {
        if (mainCamera != null)
        {
            R3.ObservableSubscribeExtensions.Subscribe(Every.FrameEnd, _ => Look()).AddTo(this);
        }
    }

    private static bool IsSomebody(SoftBody body) => body.Get<IActor>() is not { } actor || actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal);

    internal static bool IsHeld(SoftBody body) => body.Get<IActor>()?.Has(Traits.Dragged) ?? body.Get<Puppet>()?.IsDragged == true;

    /// <summary>Cups that look alike may change places, and nobody sees it.</summary>
    private bool HasAlikeAt(Vector3 place, SoftBody soft) => bodies.Exists(other =>
        other != soft && !other.IsDestroyed && other.SceneObject.Name == soft.SceneObject.Name && Vector3.Distance(other.body!.Position, place) < SameSpot);

    private void Look()
    {
        if (Time.Frame % FramesBetweenRollCalls == 0)
        {
            bodies = [.. SceneObject.Scene!.FindAll<SoftBody>().Where(IsSomebody)];
        }

        foreach (SoftBody body in bodies)
        {
            if (body is { IsDestroyed: false, IsOn: true })
            {
                Look(body, moves.GetOrCreateValue(body));
            }
        }
    }

    private void Look(SoftBody soft, Moves last)
    {
        Transform body = soft.body!;
        Vector3 place = body.Position;
        bool isSeen = mainCamera!.Sees(place);
        bool wasThere = last.Frame == Time.Frame - 1;
        bool isHeld = IsHeld(soft);

        // Both places in this picture: it may move itself, and who comes into it may be on his way for long. A finger may be as fast as it likes.
        bool stays = wasThere && isSeen && mainCamera.Sees(last.Place);
        float step = isHeld || last.IsHeld ? 0 : stays ? Vector2.Distance(Seen(last.Place), Seen(place)) : float.PositiveInfinity;
        float leap = last.Steps.Add(step > ShortestLeap && HasAlikeAt(last.Place, soft) ? 0 : step, ShortestLeap, AlmostAtRest);

        // Villains vanish here and appear there, in a puff of smoke.
        if (leap is > 0 and < LongestLeap && soft.Get<IActor>()?.Has(Traits.Villain) != true)
        {
            Log.Error($"{soft.SceneObject.Name} is seen to leap in one frame, to {place}.");
        }

        bool turns = wasThere && isSeen && Vector3.Distance(last.Place, place) < LongestStep;
        float turn = last.Turns.Add(turns ? Rotations.Angle(last.Facing, body.Rotation) : SmallestTurn, SmallestTurn, AlmostSteady);
        if (turn > 0)
        {
            Log.Error($"{soft.SceneObject.Name} is seen turned by {turn:0}° in one frame, at {place}.");
        }

        last.Frame = Time.Frame;
        last.Place = place;
        last.Facing = body.Rotation;
        last.IsHeld = isHeld;
    }

    private Vector2 Seen(Vector3 place) => mainCamera!.WorldToViewport(place).XY() * new Vector2(mainCamera.Aspect, 1);

    private sealed class Moves
    {
        /// <summary>In which it was looked at. Who went away meanwhile, as in a lift, may come back turned.</summary>
        public long Frame = -1;
        public Vector3 Place;
        public Quaternion Facing;
        public bool IsHeld;
        public Changes Steps;
        public Changes Turns;
    }

    /// <summary>How much something changed in the last two frames.</summary>
    private struct Changes
    {
        private float last;
        private float before;

        /// <returns>The last change if it came all at once: a large one between two that are hardly any. Otherwise 0.</returns>
        public float Add(float change, float smallest, float hardlyAny)
        {
            float sudden = last > smallest && before < hardlyAny && change < hardlyAny ? last : 0;
            (before, last) = (last, change);
            return sudden;
        }
    }
}

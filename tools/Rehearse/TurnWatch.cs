using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Behaviours;
using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>Complains of those who are seen turned round from one frame to the next. Who spins takes some frames for it.</summary>
internal sealed class TurnWatch : Component
{
    /// <summary>In degrees.</summary>
    private const float LargestTurn = 40;
    private const float AlmostStill = 15;

    /// <summary>Who is suddenly elsewhere has vanished here and appeared there.</summary>
    private const float LongestStep = 1;
    private const int FramesBetweenRollCalls = 30;

    private readonly ConditionalWeakTable<SoftBody, Turning> turnings = [];
    private List<SoftBody> bodies = [];

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    public static void Watch(Scene scene) => scene.Create("Turn watch").Add<TurnWatch>();

    protected override void OnStart() => R3.ObservableSubscribeExtensions.Subscribe(Every.FrameEnd, _ => Look()).AddTo(this);

    private static bool IsSomebody(SoftBody body) => body.Get<IActor>() is not { } actor || actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal);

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
                Look(body, turnings.GetOrCreateValue(body));
            }
        }
    }

    private void Look(SoftBody soft, Turning last)
    {
        Transform body = soft.body!;
        bool stays = last.Frame == Time.Frame - 1 && Vector3.Distance(last.Place, body.Position) < LongestStep
            && mainCamera?.Sees(body.Position) == true;
        float turn = stays ? Rotations.Angle(last.Facing, body.Rotation) : LargestTurn;
        if (last.Turn > LargestTurn && last.TurnBefore < AlmostStill && turn < AlmostStill)
        {
            Log.Error($"{soft.SceneObject.Name} is seen turned by {last.Turn:0}° in one frame, at {body.Position}.");
        }

        last.TurnBefore = last.Turn;
        last.Turn = turn;
        last.Facing = body.Rotation;
        last.Place = body.Position;
        last.Frame = Time.Frame;
    }

    private sealed class Turning
    {
        /// <summary>In which it was looked at. Who went away meanwhile, as in a lift, may come back turned.</summary>
        public long Frame = -1;
        public Vector3 Place;
        public Quaternion Facing;
        public float Turn;
        public float TurnBefore;
    }
}

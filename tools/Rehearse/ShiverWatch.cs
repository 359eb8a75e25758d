/*
 * Counts how often the movement or turn of an idle humanoid actor reverses from one look to the
 * next. OnLateUpdate hands each such actor to Look with its own Movement, which carries the last
 * pose and the counts between frames. After every Clock.FramesPerSecond looks the count is judged,
 * and two bad spans in a row log an error. Watch adds the component only where the scene's
 * container has a casting service.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>Complains of those who stand idle and are pushed or turned to and fro from frame to frame.</summary>
internal sealed class ShiverWatch : Component
{
    /// <summary>In one frame: smaller ones nobody sees.</summary>
    private const float SmallestPush = 0.004f;
    private const float SmallestTurn = 1;
    private const int MostChangesInASecond = 18;
    private const int LongestShiver = 2;

    /// <summary>
    /// Keys are held weakly, so an entry here doesn't keep an actor alive that is gone.
    /// </summary>
    private readonly ConditionalWeakTable<IActor, Movement> movements = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Looks after the actors of each scene that has any.</summary>
    public static void Watch(Scene scene)
    {
        if (scene.Container.Get<ICastingService>() != null)
        {
            scene.Create("Shiver watch").Add<ShiverWatch>();
        }
    }

    protected override void OnLateUpdate()
    {
        foreach (IActor actor in castingService.AllActors)
        {
            if (Time.Delta > 0 && actor.Has(Traits.Idle) && actor.Has(Traits.Humanoid))
            {
                Look(actor, movements.GetOrCreateValue(actor));
            }
        }
    }

    private static void Look(IActor actor, Movement last)
    {
        Transform body = ((Component)actor).Transform;
        Vector3 push = body.Position - last.Place;
        float turn = Rotations.DeltaAngle(last.Angle, body.EulerAngles.Y);
        // Opposite pushes give a negative product: 0.005 forth and 0.005 back make -0.000025,
        // which is below -0.000016 and counts.
        bool isPushedBack = Vector3.Dot(push, last.Push) < -SmallestPush * SmallestPush;
        bool isTurnedBack = turn * last.Turn < -SmallestTurn * SmallestTurn;
        last.Changes += isPushedBack || isTurnedBack ? 1 : 0;
        last.Place = body.Position;
        last.Angle = body.EulerAngles.Y;
        last.Push = push;
        last.Turn = turn;
        if (++last.Frames < Clock.FramesPerSecond)
        {
            return;
        }

        last.Seconds = last.Changes > MostChangesInASecond ? last.Seconds + 1 : 0;
        (last.Frames, last.Changes) = (0, 0);
        // Equal, not greater: a shiver that goes on raises Seconds to 3 and beyond without another
        // error, until a calmer span sets it to 0.
        if (last.Seconds == LongestShiver)
        {
            Log.Error($"{actor.Name} stands idle and shivers, at {body.Position}.");
        }
    }

    private sealed class Movement
    {
        public Vector3 Place;
        public Vector3 Push;
        public float Angle;
        public float Turn;
        public int Changes;
        public int Frames;
        public int Seconds;
    }
}

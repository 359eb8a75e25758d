using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Behaviours;
using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>Complains of those who are seen here, and in the next frame there. Who is quick takes some frames for it.</summary>
internal sealed class LeapWatch : Component
{
    /// <summary>In parts of the picture's height.</summary>
    private const float ShortestLeap = 0.1f;
    private const float AlmostStill = 0.025f;

    /// <summary>Who is farther off has vanished here and appeared there.</summary>
    private const float LongestLeap = 0.5f;

    private readonly ConditionalWeakTable<IActor, Way> ways = [];

    [Inject(Optional = true)]
    private readonly ICastingService? castingService;

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    public static void Watch(Scene scene) => scene.Create("Leap watch").Add<LeapWatch>();

    protected override void OnStart()
    {
        if (castingService != null && mainCamera != null)
        {
            R3.ObservableSubscribeExtensions.Subscribe(Every.FrameEnd, _ => Look()).AddTo(this);
        }
    }

    private void Look()
    {
        foreach (IActor actor in castingService!.AllActors)
        {
            if ((actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal)) && ((Component)actor).Get<SoftBody>() is { IsOn: true, body: { } body })
            {
                Look(actor, body.Position, ways.GetOrCreateValue(actor));
            }
        }
    }

    private void Look(IActor actor, Vector3 place, Way last)
    {
        // Both in this picture: it may move itself.
        bool stays = last.Frame == Time.Frame - 1 && mainCamera!.Sees(last.Place) && mainCamera.Sees(place);
        float step = stays ? Vector2.Distance(Seen(last.Place), Seen(place)) : 0;
        if (last.Step is > ShortestLeap and < LongestLeap && last.StepBefore < AlmostStill && step < AlmostStill)
        {
            Log.Error($"{actor.Name} is seen to leap in one frame, to {place}.");
        }

        // A finger may be as fast as it likes.
        last.StepBefore = last.Step;
        last.Step = last.IsHeld ? 0 : step;
        last.IsHeld = actor.Has(Traits.Dragged);
        last.Place = place;
        last.Frame = Time.Frame;
    }

    private Vector2 Seen(Vector3 place) => mainCamera!.WorldToViewport(place).XY() * new Vector2(mainCamera.Aspect, 1);

    private sealed class Way
    {
        public long Frame = -1;
        public Vector3 Place;
        public bool IsHeld;

        /// <summary>Of the last frame, and of the one before it.</summary>
        public float Step;
        public float StepBefore;
    }
}

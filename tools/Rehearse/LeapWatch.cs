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

    /// <summary>Who is farther off flies round and round, or has gone through a door.</summary>
    private const float LongestLeap = 0.5f;

    /// <summary>Who comes into the picture may be on his way for long.</summary>
    private const float Unknown = float.PositiveInfinity;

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
            // Villains vanish here and appear there, in a puff of smoke.
            if ((actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal)) && !actor.Has(Traits.Villain)
                && ((Component)actor).Get<SoftBody>() is { IsOn: true, body: { } body })
            {
                Look(actor, body.Position, ways.GetOrCreateValue(actor));
            }
        }
    }

    private void Look(IActor actor, Vector3 place, Way last)
    {
        // Both in this picture: it may move itself.
        bool stays = last.Frame == Time.Frame - 1 && mainCamera!.Sees(last.Place) && mainCamera.Sees(place);
        float step = stays ? Vector2.Distance(Seen(last.Place), Seen(place)) : Unknown;
        if (last.Step is > ShortestLeap and < LongestLeap && last.StepBefore < AlmostStill && step < AlmostStill)
        {
            Log.Error($"{actor.Name} is seen to leap in one frame, from {last.From} to {place}. {last.Owner} had him, then {last.NextOwner}.");
        }

        // A finger may be as fast as it likes.
        bool isHeld = actor.Has(Traits.Dragged);
        last.StepBefore = last.Step;
        last.Step = isHeld || last.IsHeld ? 0 : step;
        last.IsHeld = isHeld;
        last.From = last.Place;
        last.Place = place;
        (last.Owner, last.NextOwner) = (last.NextOwner, castingService!.GetActorOwner(actor));
        last.Frame = Time.Frame;
    }

    private Vector2 Seen(Vector3 place) => mainCamera!.WorldToViewport(place).XY() * new Vector2(mainCamera.Aspect, 1);

    private sealed class Way
    {
        public long Frame = -1;
        public Vector3 Place;
        public Vector3 From;
        public IActivity? Owner;
        public IActivity? NextOwner;
        public bool IsHeld;

        /// <summary>Of the last frame, and of the one before it.</summary>
        public float Step;
        public float StepBefore;
    }
}

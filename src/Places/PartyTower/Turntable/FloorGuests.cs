using System.Collections;
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Guests who stand at the edge of the dance floor until somebody nods at them, or they are bored. They dance as fast as the record turns,
/// and freeze when it stops. After a while they need a rest.
/// </summary>
internal sealed class FloorGuests : BusyActivity, IOfferableActivity
{
    private const float FastestDance = 2;
    private const int Dances = 3;
    private const float SecondsOfDance = 4;
    private const float FewestSeconds = 16;
    private const float MostSeconds = 30;

    [Required] public List<MonoActor> guests = [];

    /// <summary>Where each of them dances.</summary>
    [Required] public List<Vector3> spots = [];

    /// <summary>Carries the mixer.</summary>
    [Required] public SceneObject? mixer;
    [Required] public MixerPropertyId? speed;

    private readonly List<Guest> all = [];
    private IMixerProperty turning = null!;

    /// <summary>Lets a guest dance who has had a rest.</summary>
    public bool Offer(IActor actor) => all.Find(guest => guest.Actor == actor) is { } guest && Invite(guest);

    protected override void OnStart()
    {
        turning = mixer!.FindMixerProperty(speed!)!;
        for (int i = 0; i < guests.Count; i++)
        {
            var guest = new Guest(guests[i], guests[i].Transform.Position, spots[i], i);
            all.Add(guest);
            guest.Actor.GetActorComponent<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Touch(guest)).AddTo(this);
        }
    }

    protected override void OnUpdate()
    {
        foreach (Guest guest in all)
        {
            guest.Body.speed = guest.IsDancing ? MathF.Min(MathF.Abs(turning.CurrentValue.Value), FastestDance) : 1;
        }
    }

    private static void ShowOff(Guest guest)
    {
        guest.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(SoundIds.Yay, null);
        Particles.Stars.Spawn(guest.Actor.Place("drag"), Quaternion.Identity);
    }

    private void Touch(Guest guest)
    {
        ShowOff(guest);
        Invite(guest);
    }

    private bool Invite(Guest guest)
    {
        if (Borrow(guest.Actor) is not { } stay)
        {
            return false;
        }

        StartRoutine(Dance(guest, stay));
        return true;
    }

    private IEnumerator Dance(Guest guest, Stay stay)
    {
        yield return Wait.ForEnd(Hop(guest.Actor, guest.Spot));
        ITunedBehaviour? dance = Can.KeepDancing.Run<ITunedBehaviour>(guest.Actor).Behaviour;
        dance?.Activate((guest.Number % Dances, SecondsOfDance));
        guest.IsDancing = true;
        yield return Wait.Seconds(Rng.Range(FewestSeconds, MostSeconds));
        guest.IsDancing = false;
        dance?.Stop();
        yield return Wait.ForEnd(Hop(guest.Actor, guest.Home));
        stay.Free();
    }

    /// <summary>And looks at the child again.</summary>
    private static Observable<Unit> Hop(IActor guest, Vector3 place) =>
        Can.JumpTo.MoveTo(guest, place).SelectMany(_ => Can.TurnTo.Turn(guest, place - Vector3.UnitZ));

    private sealed class Guest(IActor actor, Vector3 home, Vector3 spot, int number)
    {
        public IActor Actor => actor;

        public Animator Body { get; } = actor.GetActorComponent<IAnimatorComponent>()!.Animator;

        public Vector3 Home => home;

        public Vector3 Spot => spot;

        public int Number => number;

        public bool IsDancing { get; set; }
    }
}

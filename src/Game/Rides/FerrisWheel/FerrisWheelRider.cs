using System.Numerics;
using Bravonauts.Casting;
using R3;
using IJumpBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, bool), bool>;

namespace Bravonauts.Rides;

/// <summary>How far somebody has got on his way to the wheel, round with it, and off again.</summary>
internal enum ActorState
{
    Seated,
    Leaving,
    JumpingIn,
    WalkingTo,
}

/// <summary>One actor's way to the wheel, round with it, and off again.</summary>
internal sealed class FerrisWheelRider
{
    private const float ArrivalRadius = 0.1f;

    /// <summary>Seconds. Not all cheer in one voice.</summary>
    private const float LongestSurprise = 1.5f;

    private readonly FerrisWheelActivity wheel;
    private readonly Stay stay;
    private Stay? part;

    public FerrisWheelRider(FerrisWheelActivity wheel, Stay stay)
    {
        (this.wheel, this.stay) = (wheel, stay);
        stay.Undo(() => Seat = null);
    }

    public IActor Actor => stay.Actor;

    public ActorState State { get; private set; } = ActorState.WalkingTo;

    public bool IsSeated => State == ActorState.Seated;

    /// <summary>To the speed of the wheel.</summary>
    public bool IsReacting { get; private set; }

    /// <summary>The one it sits in or is about to jump into.</summary>
    public FerrisWheelSeat? Seat
    {
        get;
        private set
        {
            field?.ClearOwner();
            field = value;
            value?.SetOwner(Actor);
        }
    }

    public void WalkTo(FerrisWheelSeat seat)
    {
        Stay walk = BeginPart();
        walk.Activate(wheel.walkBehaviour);
        wheel.goToBehaviour.Arrive(Actor, wheel.boardingPoint!.Position, ArrivalRadius).Subscribe(hasArrived =>
        {
            if (hasArrived && (wheel.PegIsValid(Actor, seat) ? seat : wheel.GetEmptySeat(Actor)) is { } free)
            {
                JumpInto(free);
            }
            else
            {
                stay.Free();
            }
        }).AddTo(walk);
    }

    public void SeatActor(FerrisWheelSeat seat)
    {
        Stay ride = BeginPart();
        Seat = seat;
        if (!seat.peg!.PegActor(Actor, "base", true))
        {
            stay.Free();
            return;
        }

        State = ActorState.Seated;
        ride.Undo(seat.peg.UnpegActor);
        ride.Activate(wheel.sitBehaviour);
        wheel.Seated(this, ride);
    }

    /// <summary>First out of the seat, then to the ground, and it is free.</summary>
    public void JumpOff(Vector3 place)
    {
        State = ActorState.Leaving;
        Vector3? outside = Seat?.JumpOutFirstPoint;
        Stay way = BeginPart();
        Seat = null;
        Observable<bool> jumps = outside is { } first
            ? Jump(first, isHeard: true).Take(1).SelectMany(_ => Jump(place, isHeard: false))
            : Jump(place, isHeard: true);
        jumps.Take(1).WhenEnded().Subscribe(_ => stay.Free()).AddTo(way);
    }

    public void Free() => stay.Free();

    public void React()
    {
        if (IsSeated && wheel.ReactionOf(Actor) is { } reaction)
        {
            reaction.Activate().Subscribe().AddTo(part!);
        }
    }

    /// <summary>Also on the way to the wheel, or off it.</summary>
    public void ReactSoon()
    {
        IsReacting = true;
        After.Seconds(Rng.Range(0, LongestSurprise))
            .SelectMany(_ => wheel.ReactionOf(Actor)?.Activate() ?? Observable.Return(Unit.Default))
            .Take(1).WhenEnded()
            .Subscribe(_ => IsReacting = false).AddTo(stay);
    }

    private void JumpInto(FerrisWheelSeat seat)
    {
        State = ActorState.JumpingIn;
        Stay way = BeginPart();
        Seat = seat;
        Jump(seat.peg!.Transform.Position, isHeard: true).Take(1).DefaultIfEmpty(false).Subscribe(hasArrived =>
        {
            // The seat may have moved on meanwhile. It takes the jumper along all the same.
            if (hasArrived)
            {
                SeatActor(seat);
            }
            else
            {
                stay.Free();
            }
        }).AddTo(way);
    }

    private Observable<bool> Jump(Vector3 place, bool isHeard)
    {
        Actor.SwitchWalkingOff();
        return wheel.jumpBehaviour.Run<IJumpBehaviour>(Actor).Behaviour?.Activate((place, isHeard)) ?? Observable.Return(true);
    }

    /// <summary>The part before is over.</summary>
    private Stay BeginPart()
    {
        part?.Dispose();
        return part = wheel.BeginPart(Actor);
    }
}

using Bravonauts.Behaviours;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RoadTrip;

/// <summary>What vehicles can do on the road, and riders on them. The scene's dashboard gets it beside what everybody can do.</summary>
public static class RoadAbilities
{
    /// <summary>Sits on a vehicle. Goes on whoever has the rider next.</summary>
    public static readonly BehaviourDescriptor Ride = Can.Do(nameof(Ride));

    /// <summary>Turns the wheels with the road. Goes on whoever has the vehicle next.</summary>
    public static readonly BehaviourDescriptor Drive = Can.Do(nameof(Drive));
    public static readonly BehaviourDescriptor Wheelie = Can.Do(nameof(Wheelie));

    /// <summary>Turns the way it goes.</summary>
    public static readonly BehaviourDescriptor Steer = Can.Do(nameof(Steer));

    public static readonly SoundId Engine = new() { Name = nameof(Engine) };
    public static readonly SoundId Start = new() { Name = nameof(Start) };
    public static readonly SoundId Horn = new() { Name = nameof(Horn) };
    public static readonly SoundId Brakes = new() { Name = nameof(Brakes) };
    public static readonly SoundId Bump = new() { Name = nameof(Bump) };

    public static readonly SoundMapCollectionSo Motorbike =
        Voice(nameof(Motorbike), (Engine, "sfx_road_engine_loop"), (Start, "sfx_road_start"), (Horn, "sfx_horn"),
            (Brakes, "sfx_road_brakes"), (Bump, "sfx_road_crash"));
    public static readonly SoundMapCollectionSo Van =
        Voice(nameof(Van), (Engine, "sfx_road_van_loop"), (Horn, "sfx_horn"), (Brakes, "sfx_road_brakes"), (Bump, "sfx_road_crash"));

    public static void Author(Dashboard dashboard) => dashboard.actorBehaviourGroups.AddRange(
    [
        new() { actorTrait = Traits.Vehicle,
            behaviours = [new VehicleAnimationTargetBehaviourSo { Name = nameof(Drive), Tags = Abilities.Tags(nameof(Drive)),
                traitToAdd = RoadTraits.UnderWay, drivingSound = Engine }] },
        new()
        {
            actorTrait = RoadTraits.Motorbike,
            behaviours =
            [
                new WheelieBehaviourSo { Name = nameof(Wheelie), Tags = Abilities.Tags(nameof(Wheelie)), soundGroup = "sfx_road_rev",
                    landingEffect = Particles.DustPuff },
                new ScrollingVehicleRotationSimpleBehaviourSo { Name = nameof(Steer), Tags = Abilities.Tags(nameof(Steer)) },
            ],
        },
        new() { actorTrait = Traits.Humanoid,
            behaviours = [new TargetedPegBehaviourSo { Name = nameof(Ride), Tags = Abilities.Tags(nameof(Ride)),
                optionalTraits = [Traits.Sitting, Traits.Driving, RoadTraits.Rider] }] },
    ]);

    /// <summary>What goes on when somebody else takes a rider or a vehicle: holding things, the ride, the drive.</summary>
    public static PersistentBehavioursHelper GoesOn() =>
        new() { allowOnlyWhitelist = true, behaviourDescriptorWhitelist = [Can.Do("Hold"), Ride, Drive] };

    /// <summary>For the child's hand: it takes a rider off the saddle, but a vehicle drives on under the finger.</summary>
    public static PersistentBehavioursHelper GoesOnInHand() =>
        new() { allowOnlyWhitelist = true, behaviourDescriptorWhitelist = [Can.Do("Hold"), Drive] };

    /// <summary>Puts a rider onto his own seat, to stay there whoever has him next. Answers whether he sits.</summary>
    public static bool Seat(this IPersistentBehavioursService service, IActivity owner, DriverVehicleMap map, BehaviourDescriptor ride)
    {
        if (ride.Run<IPeggedBehaviour>(map.Driver).Behaviour is not { } seated)
        {
            return false;
        }

        service.AddBehaviour(map.Driver, owner, seated);
        return seated.Activate((map.Peg, "base", true));
    }

    /// <summary>Lets a vehicle's wheels turn with the road, to go on whoever has it next.</summary>
    public static void SetUnderWay(this IPersistentBehavioursService service, IActivity owner, IActor vehicle,
        IDrivingManager driving, BehaviourDescriptor drive)
    {
        if (drive.Run<ITargetedBehaviour<(ReadOnlyObservableValue<float>, VehicleMovementAnimation), bool>>(vehicle).Behaviour is { } behaviour
            && ((Component)vehicle).Get<WheeledVehicleAnimationData>() is { } wheels)
        {
            service.AddBehaviour(vehicle, owner, behaviour);
            behaviour.Activate((driving.DrivingSpeed, new VehicleWheelAnimation(wheels)));
        }
    }

    public static SoundMapCollectionSo Voice(string name, params (SoundId Id, string Group)[] sounds) => new()
    {
        Name = name,
        soundMaps = [.. sounds.Select(sound => new SoundMapSo { Name = $"{name} {sound.Id.Name}", soundId = sound.Id, soundGroup = sound.Group })],
    };
}

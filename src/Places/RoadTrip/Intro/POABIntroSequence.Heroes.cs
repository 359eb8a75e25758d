/*
 * Carries each pair of driver and vehicle through the second half of the intro. CastHeroes spreads
 * the pairs over depth and width, and RideIn sends each off; after a fixed time PutSignUpAgain has
 * the driver pull the sign straight, then come Celebrate and HandOver. The pairs run side by side
 * without waiting for each other. They share introFinished, which the first one to arrive at
 * HandOver sets for all.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The heroes ride in, put the sign up again, and are there for the child.</summary>
public sealed partial class POABIntroSequence
{
    private const float SpeedOfHeroes = 7;

    /// <summary>Heroes ride in along depths from the first to before the second, so far apart that nobody hides another.</summary>
    private const int NearestDepth = 2;
    private const int FarthestDepth = 10;
    private const float LeftmostPlace = 0.25f;
    private const float RightmostPlace = 0.4f;

    private void CastHeroes()
    {
        DriverVehicleMap[] maps = [.. driving.DriverVehicleMaps];
        Rng.Shuffle(maps);
        // Whole-number division. Three pairs get 8 / 3 + 1 = 3, and the nearest may begin at 2 or
        // 3, which gives depths 2, 5, 8 or 3, 6, 9. The count is a divisor, so there must be at
        // least one pair.
        int spacing = Math.Max(1, (FarthestDepth - NearestDepth) / maps.Length + 1);
        int nearest = NearestDepth + Rng.Range(0, Math.Max(1, FarthestDepth - NearestDepth - spacing * (maps.Length - 1)));
        for (int i = 0; i < maps.Length; i++)
        {
            // The deeper, the farther left. With three pairs the shares lie in 0 to 0.2, 0.4 to
            // 0.6 and 0.8 to 1, so the places fall from 0.4 to 0.25 and chance can't make them
            // overlap.
            RideIn(maps[i], nearest + i * spacing, float.Lerp(RightmostPlace, LeftmostPlace, (i + Rng.Value / 2) / (maps.Length - 0.5f)));
        }
    }

    /// <summary>The camera is still on its way when they set out.</summary>
    private Vector3 InLastView(float place, float depth)
    {
        (Vector3 position, Quaternion rotation) = (followCamera!.Position, followCamera.Rotation);
        Place(followCamera, kipposCameraData);
        Vector3 target = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, place, depth, 0);
        // Put back within the same call, because MoveCamera's tween is still moving it: by default
        // 1.5 s of transition against 0.8 s of waiting.
        followCamera.SetPositionAndRotation(position, rotation);
        return target;
    }

    /// <param name="place">Where in the picture it is to stop, as a share of its width.</param>
    private void RideIn(DriverVehicleMap map, float depth, float place)
    {
        Stay rider = CastingService.BeginStay(map.Driver, this);
        traitsToAdd.ForEach(rider.Actor.AddTrait);
        PersistentBehaviours.Seat(this, map, pegBehaviourDescriptor);
        ((Component)map.Vehicle).Transform.SetPositionAndRotation(CameraEdgePositions.RelativePositionWithFixedY(mainCamera, -1.05f, depth,
            0), Rotations.FromEuler(0, 90, 0));
        Vector3 target = InLastView(place, depth);
        // Music waits for the arrival, but the grab below counts from setting out. PlayMusic lets
        // only the first arrival through.
        map.Vehicle.GetActorComponent<IMovementComponent>()!.MoveAtSpeed(target, SpeedOfHeroes).Take(1)
            .SelectMany(_ => After.Seconds(delayForMainMusic))
            .Subscribe(_ => PlayMusic()).AddTo(this);
        After.Seconds(timeBetweenDrivingAndGrabbing).Subscribe(_ => PutSignUpAgain(rider, map)).AddTo(this);
    }

    private void PutSignUpAgain(Stay rider, DriverVehicleMap map)
    {
        PersistentBehaviours.SetUnderWay(this, map.Vehicle, driving, motorbikeDrivingBehaviourDescriptor);
        // Without a sign, or for a driver who can't throw a line, the hero skips the pulling but
        // still has to be handed over.
        if (billboards.DrivingBillboard is not { } sign || !sign.Exists()
            || webGrabBehaviourDescriptor.Run<ILineGrabBehaviour>(map.Driver).Behaviour is not { } grab)
        {
            Celebrate(rider, map);
            return;
        }

        // Several heroes may come here. Fix and the pull both turn towards zero, so doing it again
        // ends in the same pose.
        sign.Fix();
        Transform corner = sign.billboardCornerPosition!;
        SceneObject? mark = webAttachModel?.Spawn(corner.Position, Quaternion.Identity, corner);
        Observable<Vector3> places = Every.Frame.StartWith(Unit.Default).TakeWhile(_ => corner.Exists()).Select(_ => corner.Position);
        // Deferred, so the board begins to turn when the grab subscribes and not already here.
        // Emitting on kill lets the pull end even if its tween is cut off.
        Observable<Unit> pull = Cold.Defer(() =>
            sign.billboardTop!.RotateLocalTo(Vector3.Zero, 0.3f).ToObservable(emitOnKill: true).AsUnitObservable());

        // A line that never comes back doesn't keep anybody here.
        grab.Activate((corner.Position, places, pull)).Take(1).Timeout(4, Unit.Default).WhenEnded().Subscribe(_ =>
        {
            mark?.Destroy();
            Celebrate(rider, map);
        }).AddTo(this);
    }

    private void Celebrate(Stay rider, DriverVehicleMap map)
    {
        // Stands for a show that is over at once, for vehicles without a wheelie.
        Observable<Unit> show = Observable.Return(Unit.Default);
        if (wheelieBehaviourDescriptor.Run<IPlayOnceBehaviour>(map.Vehicle).Behaviour is { } wheelie)
        {
            map.Driver.GetActorComponent<ISoundComponent>()?.PlaySound(shortCelebrateSound!, null);
            show = Join.AllEnded([wheelie.Activate(), heroBehaviourDescriptor.Play(map.Driver)]);
        }

        show.Subscribe(_ => HandOver(rider, map)).AddTo(this);
    }

    private void HandOver(Stay rider, DriverVehicleMap map)
    {
        // Has to come before the offer: GivesUp refuses riding as long as introFinished is false.
        // The camera target is taken away once, by the first hero.
        if (!introFinished)
        {
            introFinished = true;
            director.RemoveCameraTarget(followCameraTarget!.Get<ICameraTarget>()!);
        }

        // Whoever is not accepted is set free, so that he isn't held here for good.
        if (!riding.Offer(rider.Actor))
        {
            rider.Free();
        }

        Free(map.Vehicle);
    }
}

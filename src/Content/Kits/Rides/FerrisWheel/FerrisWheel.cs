/*
 * Assembles a ferris wheel from the models and gives it seats, touch, sound, lamps and the ride
 * itself. Stand carries an object for the wheel, and rim and seats hang on that, so they turn as
 * one about the hub. The spinner and the ride work on the same list of seats, which has to be
 * complete before either is made. FerrisWheelLamps listens to the spinner's two states and
 * switches the rim's rows of lamps by them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A ferris wheel with six gondolas and many lamps, as high as a picture. A finger turns it; whoever is tapped before it or
/// dragged into a gondola rides.
/// </summary>
public static class FerrisWheel
{
    /// <summary>
    /// Has to equal the number of spokes in FerrisWheelModels, as every gondola hangs from the pin
    /// at the end of one.
    /// </summary>
    private const int Gondolas = 6;

    /// <summary>The axis of the wheel and of all that hangs on it points at the child.</summary>
    private static readonly Vector3 TowardsChild = new(0, 180, 0);

    /// <param name="place">On the ground below the hub. People wait in front of it.</param>
    /// <returns>The ride. Beside it stands the <see cref="FerrisWheelSpinner"/>.</returns>
    public static FerrisWheelActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject stand = FerrisWheelModels.Stand(colors).AddTo(scene, place);
        stand.AnswerTouch("sfx_creak");
        SceneObject wheel = new("Wheel", stand.Transform, new Vector3(0, FerrisWheelModels.HubHeight, 0));
        wheel.Transform.LocalEulerAngles = TowardsChild;
        // The models already face the child, so this half turn undoes that of the wheel object.
        SceneObject rim = FerrisWheelModels.Wheel(colors).Make(wheel.Transform, turn: 180);
        AddTouch(wheel);
        List<FerrisWheelSeat> seats = [.. Enumerable.Range(0, Gondolas).Select(number => AddSeat(wheel, colors, number))];
        SceneEvent cranked = new() { Name = "Ferris wheel is cranked" };
        FerrisWheelSpinner spinner = wheel.Add<FerrisWheelSpinner>(it =>
            (it.seats, it.spinningFerrisWheelSceneEvent, it.mechanicalLoop) =
                (seats, cranked, wheel.Add<AudioSource>(source =>
                    (source.clip, source.loop) = (GameSounds.ClipOf("Rides", "wheel_loop"), true))));
        wheel.Add<FerrisWheelLamps>(it => (it.spinner, it.lamps) = (spinner, [rim.Find("Lamps 1")!, rim.Find("Lamps 2")!]));
        wheel.Add<SuggestBehaviourOnSceneEventForFacesLeavingFerrisWheel>(it => (it.activeSceneEvent, it.actorSourceObject) = (cranked, wheel));
        return wheel.Add<FerrisWheelActivity>(ride =>
        {
            ride.seats = seats;
            ride.actorFilterObject = new SceneObject("Riders", stand.Transform);
            ride.actorFilterObject.Add<TraitBasedActorFilter>(who => who.mustHaveAll.Add(Traits.Humanoid));
            // Reckoned from the place in the scene, unlike the spots below, which are children of
            // the stand. It reaches from 0.8 to 6.8 before the hub and 4.2 to either side.
            ride.castOnTapBounds = Bounds.FromCenter(place.Beside(0, 1, -3.8f), new Vector3(8.4f, 3, 6));
            // Where the lowest seat comes to rest: 4.3 - 2.25 - 1.75 = 0.3 above the ground.
            ride.bottomSeatPosition =
                Spot(0, FerrisWheelModels.HubHeight - FerrisWheelModels.Radius - FerrisWheelModels.SeatBelowPin,
                    -FerrisWheelModels.GondolasBefore);
            ride.boardingPoint = Spot(0, 0, -2.4f);
            ride.seatedDismountPoints = [Spot(-3.4f, 0, -2.2f), Spot(-1.7f, 0, -2.8f), Spot(0, 0, -2.4f), Spot(1.7f, 0, -2.8f), Spot(3.4f, 0, -2.2f)];
        });

        Transform Spot(float x, float y, float z) => new SceneObject("Spot", stand.Transform, new Vector3(x, y, z)).Transform;
    }

    /// <summary>Everywhere within the rim, behind all who ride.</summary>
    private static void AddTouch(SceneObject wheel)
    {
        const float width = FerrisWheelModels.Radius * 2.1f;
        // Three boxes, each 60 degrees further, make up a hexagon. For that their height has to be
        // the width divided by the root of three, about 0.58. Its flat sides are 2.36 from the
        // hub, just outside the rim.
        for (int i = 0; i < 3; i++)
        {
            wheel.AddTouchBox(default, new Vector3(width, width * 0.58f, 0.1f), turn: new Vector3(0, 0, i * 60));
        }

        wheel.Add<HeardWhenTouched>();
    }

    private static FerrisWheelSeat AddSeat(SceneObject wheel, RideColors colors, int number)
    {
        float bottomAngle = number * 360f / Gondolas;
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(bottomAngle));
        // The angle is how far the wheel turns to bring this seat to the bottom. Seat 1 has 60
        // degrees and starts at (-1.95, -1.125); a turn by 60 takes it to (0, -2.25). X is negated
        // because the wheel object faces the other way round, which also puts the seat on the pin
        // with the same number.
        SceneObject seat = new("Seat", wheel.Transform,
            new Vector3(-sine * FerrisWheelModels.Radius, -cosine * FerrisWheelModels.Radius, FerrisWheelModels.GondolasBefore));
        SceneObject view = new("View", seat.Transform);
        SceneObject gondola = FerrisWheelModels.Gondola(colors, number).Make(view.Transform, turn: 180);
        Transform spot = gondola.Find("Seat")!.Transform;
        spot.LocalEulerAngles = TowardsChild;
        // Behind the rider, since the spot looks towards the child.
        spot.SceneObject.AddTouchBox(new Vector3(0, 0.6f, -0.45f), new Vector3(1.3f, 1.9f, 0.1f));
        FerrisWheelSeat made = seat.Add<FerrisWheelSeat>(it =>
        {
            (it.peg, it.rotationAtBottomPosition, it.seatView) = (PlaySetHandling.AddPeg(spot, Traits.Sitting), bottomAngle, view);
            // Hangs on the seat and not on its view, so that moving the view leaves it in place.
            // It is 0.3 above the level of the seat and 1.1 towards the child.
            it.jumpOutFirstPoint = new SceneObject("Way out", seat.Transform, new Vector3(0, 0.3f - FerrisWheelModels.SeatBelowPin, 1.1f)).Transform;
        });
        spot.SceneObject.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_creak");
        spot.SceneObject.Add<OnTapEvent>(tap => tap.tapEvent.Call(made, it => it.Click()));
        return made;
    }
}

/// <summary>They shine as long as the wheel can be turned, and wink while it turns.</summary>
internal sealed class FerrisWheelLamps : Component
{
    private const float SecondsOfWink = 0.3f;

    [Required] public FerrisWheelSpinner? spinner;

    /// <summary>Two rows that take turns.</summary>
    [Required] public List<SceneObject> lamps = [];

    private bool isFirstRowsTurn;

    protected override void OnStart()
    {
        // Any change of either state first sets both rows alike, so they are all lit again when
        // the wheel stops and dark when it is not active. Switch then drops the former timer, so
        // no two of them run at once.
        spinner!.IsActive.CombineLatest(spinner.IsTurning, static (isActive, isTurning) => (isActive, isTurning))
            .Do(now => lamps.ForEach(row => row.SetActive(now.isActive)))
            .Select(now => now.isActive && now.isTurning ? Every.Seconds(SecondsOfWink) : Observable.Empty<Unit>()).Switch()
            .Subscribe(_ => Wink()).AddTo(this);
    }

    private void Wink()
    {
        // Needs two rows in the list. The flag starts as false, so the first wink lights the first
        // row and darkens the second.
        isFirstRowsTurn = !isFirstRowsTurn;
        lamps[0].SetActive(isFirstRowsTurn);
        lamps[1].SetActive(!isFirstRowsTurn);
    }
}

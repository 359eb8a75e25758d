/*
 * Plays the whole street scene as a child would, in one long chain of half-done jobs. The theory
 * takes the hero from corner to corner with WalkTo, checks what he holds on arrival, and then
 * calls one of the small job methods for that corner. Those methods act through Finger and wait
 * through TapUntil or Await, which fail with the text from Describe. The steps share one open
 * scene, so what one step leaves behind is still there for the next, and their order is part of
 * the test. A second test looks at washing on a line.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>A child that runs from corner to corner, begins everything and finishes it later.</summary>
public sealed class StreetRoundTests : PlaceTest
{
    private readonly Camera camera;

    /// <summary>
    /// xUnit builds a new instance for each test case, so each one starts in a freshly opened
    /// street. The camera can be kept in a field because nothing here opens another scene
    /// afterwards.
    /// </summary>
    public StreetRoundTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(8);
        camera = Here.FindAll<CameraDemo>().Single().Get<Camera>()!;
    }

    private static Starbrave Hero => Starbrave.Instance!;

    /// <summary>
    /// Null means empty hands, which the checks below rely on.
    /// </summary>
    private static SceneObject? Held => Hero.ItemHoldPeg.AttachedObject.OrNull();

    private static CatRescueActivityController Rescue => CatRescueActivityController.Instance!;

    private static CarServiceActivityController Service => CarServiceActivityController.Instance!;

    private static GarbageSortingActivityController Sorting => GarbageSortingActivityController.Instance!;

    private static MotorbikeDrivingActivity Riding => MotorbikeDrivingActivity.Instance!;

    private static MazeActivityController Maze => MazeActivityController.Instance!;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(480, 720)]
    public void Every_job_may_be_left_half_done_on_the_way_there_and_back(int width, int height)
    {
        Stage.Get<Screen>().SetShape(width, height);
        // The first five steps go out from the rubbish to the maze, the next four come back and
        // begin something else, and the last six go out and back again. SaveCat, ServeCar and Sort
        // come at the end because they finish what earlier steps began.
        foreach ((ActivityController corner, Action begin) in ((ActivityController, Action)[])
            [
                (Sorting, TakeBag), (Service, TakeHose), (Rescue, TakeBoulder), (Riding, Ride), (Maze, LookIntoMaze),
                (Riding, PullMotorbike), (Rescue, TakeCat), (Service, PlugIn), (Sorting, TakeBin),
                (Service, TakeHose), (Rescue, TakeSeat), (Riding, Ride), (Rescue, SaveCat), (Service, ServeCar), (Sorting, Sort),
            ])
        {
            WalkTo(corner);
            // Whatever he took at the last corner must be out of his hands by now. The cat is the
            // exception: after TakeCat he may arrive at the next corner with it.
            Assert.True(Held == null || Held == Rescue.Cat.SceneObject, Describe());
            begin();
        }
    }

    [Fact]
    public void Washing_waves_to_the_finger_with_one_limb()
    {
        // Garments without a touchable place on the screen are passed over, as a tap needs one.
        WavingGarment garment = Here.FindAll<WavingGarment>().First(static it => ScreenPlaces.TryFindTouchable(it.SceneObject, out _));
        Stage.Run(3);
        Assert.True(MostTurned() < 20, "The wind alone doesn't lift a sleeve.");
        Finger.Tap(garment.SceneObject);
        Assert.True(Happens(() => MostTurned() > 80, within: 1));

        // The larger of the two angles counts, so one lifted limb is enough.
        float MostTurned() => MathF.Max(Turned(garment.left!), Turned(garment.right!));

        // W of a unit quaternion is the cosine of half the angle: 1 gives 0 degrees, 0.5 gives
        // 120. The clamp keeps a W rounded to just above 1 from turning into NaN.
        static float Turned(Transform limb) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(limb.LocalRotation.W, -1, 1)) * 2);
    }

    /// <summary>A finger moves ahead of him until he is there.</summary>
    private void WalkTo(ActivityController corner)
    {
        float goal = Middle(corner);
        if (Hero.CurrentActivity != corner)
        {
            // The condition does the walking itself: each time Happens asks, IsThere drags the
            // finger once more until he is near.
            Assert.True(Happens(IsThere, within: 40), $"to {corner}: {Describe()}");
        }

        // Being within 3 units of the middle doesn't yet mean that the corner has taken him over,
        // so this is waited for separately.
        Assert.True(Happens(() => Hero.CurrentActivity == corner, within: 5), $"at {corner}: {Describe()}");
        Stage.Run(1);

        bool IsThere()
        {
            if (MathF.Abs(goal - Hero.Transform.Position.X) < 3)
            {
                return true;
            }

            // A corner out of view projects outside 0 to 1, so the finger is kept at the edge on
            // that side. With ahead.X at 2.4, side is 0.92 and the drag runs from 0.836 to 0.92,
            // outwards from the middle. It is worked out anew for each drag.
            Vector3 ahead = camera.WorldToViewport(new Vector3(goal, 0, -3));
            float side = Math.Clamp(ahead.X, 0.08f, 0.92f);
            Finger.Drag(Spot.Viewport(float.Lerp(side, 0.5f, 0.2f), 0.07f), Spot.Viewport(side, 0.07f), 2);
            return false;
        }
    }

    /// <summary>
    /// The last arm takes the maze and anything else, so a new kind of corner needs its own arm or
    /// he is led to the maze stand.
    /// </summary>
    private static float Middle(ActivityController corner) => corner switch
    {
        GarbageSortingActivityController => StreetPlan.Garbage.Middle,
        CarServiceActivityController => StreetPlan.CarService.Middle,
        CatRescueActivityController => StreetPlan.CatRescue.Middle,
        MotorbikeDrivingActivity => StreetPlan.Motorbike.Middle,
        _ => StreetPlan.MazeStand.Middle,
    };

    private void TakeBag()
    {
        Await(() => Sorting.LooseGarbageBags.Any(static bag => bag.LiesFree));
        // The bag is looked up again before each tap, because the one that lay free a moment ago
        // may not any more.
        TapUntil(() => Sorting.LooseGarbageBags.First(static bag => bag.LiesFree).SceneObject, static () => Held?.Get<GarbageBag>() != null);
    }

    /// <summary>
    /// Any bag will do here, free or not, and the outcome of the drag isn't checked.
    /// </summary>
    private void TakeBin()
    {
        Await(() => Sorting.LooseGarbageBags.Count > 0);
        Finger.Drag(Sorting.garbageBins[0].SceneObject, Hero.SceneObject, 0.5f);
    }

    private void TakeHose()
    {
        Await(() => Service.CurrentlyParkedCar != null);
        // Anything in his hands ends the tapping, not just the hose.
        TapUntil(() => Service.waterHoseGun!.SceneObject, static () => Held != null);
    }

    private void PlugIn()
    {
        // The peg that the charger is dragged to belongs to the car, so there has to be one first.
        Await(() => Service.CurrentlyParkedCar != null);
        Finger.Drag(Service.ChargerGun.SceneObject, Service.CurrentlyParkedCar!.FillHoleSnapPeg.SceneObject, 0.5f);
    }

    private void TakeBoulder() => TapUntil(() => Rescue.Boulder.SceneObject, static () => Held == Rescue.Boulder.SceneObject);

    /// <summary>
    /// Puts the cat straight into his arms, without a finger.
    /// </summary>
    private void TakeCat() => Hero.HoldItem(Rescue.Cat.SceneObject);

    private void TakeSeat() => TapUntil(() => Hero.SceneObject, static () => Rescue.Seesaw.Has(Hero.DragAndConnectAgent.AttachedPeg.OrNull()));

    private void Ride()
    {
        // He has to sit on it before the drag, which takes hold of him and not of the motorbike as
        // PullMotorbike does.
        TapUntil(() => Riding.Motorbike.SceneObject, static () => Riding.Motorbike.IsRidden);
        Finger.Drag(Hero.SceneObject, Spot.Viewport(0.7f, 0.3f), 1);
    }

    private void PullMotorbike() => Finger.Drag(Riding.Motorbike.SceneObject, Spot.Viewport(0.7f, 0.3f), 1);

    private void LookIntoMaze()
    {
        Finger.Tap(Maze.promptWobble!.SceneObject).Wait(3);
        Finger.Tap(Here.Find("Out of the maze")!).Wait(2);
    }

    private void Sort()
    {
        // A copy, because the live list changes while he sorts. Bags that arrive later don't
        // count, and with no bags at the start it is done without a tap.
        GarbageBag[] bags = [.. Sorting.LooseGarbageBags];
        TapUntil(() => Hero.SceneObject, () => !Sorting.LooseGarbageBags.Any(bags.Contains));
    }

    private void ServeCar()
    {
        Await(() => Service.CurrentlyParkedCar != null);
        // The car is remembered because the property moves on before the object is gone; the last
        // wait covers that rest.
        Car car = Service.CurrentlyParkedCar!;
        TapUntil(() => Hero.SceneObject, () => Service.CurrentlyParkedCar != car);
        Await(() => !car.Exists());
    }

    private void SaveCat()
    {
        // What is tapped depends on where he is: himself until he sits on the seesaw, then the
        // boulder.
        TapUntil(() => Rescue.Seesaw.Has(Hero.DragAndConnectAgent.AttachedPeg.OrNull()) ? Rescue.Boulder.SceneObject : Hero.SceneObject,
            static () => Rescue.Cat.Holder == Hero);
        Await(() => Rescue.Cat.IsOnPerch);
    }

    /// <summary>
    /// Looks before it taps, so a job that is already done gets no tap and thing() isn't called.
    /// After a tap and its wait it looks again.
    /// </summary>
    private void TapUntil(Func<SceneObject> thing, Func<bool> isDone) => Assert.True(Happens(() =>
    {
        if (!isDone())
        {
            Finger.Tap(thing()).Wait(3);
        }

        return isDone();
    }, within: 160), Describe());

    private void Await(Func<bool> isSo) => Assert.True(Happens(isSo, within: 60), Describe());

    /// <summary>
    /// Passed as an argument after the wait, so it tells how things stood when the time was up.
    /// </summary>
    private static string Describe() => $"he at {Hero.Transform.Position} holds {Held}, sits on {Hero.DragAndConnectAgent.AttachedPeg.OrNull()}, belongs to {Hero.CurrentActivity}";
}

/*
 * Checks what camera targets ask for, mostly without a driver in between. Watch subscribes to the
 * two streams of a target and keeps the latest values in position and rotation, which the tests
 * compare after moving a hero, changing the screen or letting time pass. Use adds a hero and
 * signals it as active, since several targets follow the active hero. The last two tests go
 * through the director from Build instead and look at which views the setters have added to it or
 * taken away.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Cameras;

public sealed class CameraTargetTests : CastingTest
{
    private readonly Trait hero = new() { Name = "Hero" };
    /// <summary>
    /// Holds the latest place sent by whatever is being watched. A second Watch writes here too, so
    /// the earlier subscription has to be silent or disposed of by then.
    /// </summary>
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;

    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(3, 3, -3)]
    [InlineData(5, 5, -5)]
    [InlineData(7, 7, -7)]
    [InlineData(-4, 0, 0)]
    public void Between_two_points_the_camera_rests_and_then_passes_over(float heroX, float cameraX, float pitch)
    {
        // The points stand at x 0 and 10, with pitches of 0 and 350. A hero at 3 is 30% along,
        // which gives x 3 and a pitch of -3, because the turn goes the short way by -10 degrees.
        // Near the first point, as at 2, and beyond it, as at -4, the camera rests on the point
        // itself.
        Watch(Row((new Vector2(16, 9), [At(0, 0), At(10, 350)])));
        Use(heroX);
        AssertView(new Vector3(cameraX, 0, -20), pitch);
    }

    [Fact]
    public void Another_shape_of_the_window_takes_other_points()
    {
        Watch(Row((new Vector2(16, 9), [At(0, 0)]), (new Vector2(4, 3), [At(50, 0)])));
        Use(1);
        AssertView(new Vector3(0, 0, -20), 0);
        // 1024 by 768 is 4:3, so the second set takes over, whose single point lies at x 50. The
        // hero has not moved.
        Stage.Get<Screen>().SetShape(1024, 768);
        Stage.Run(0.1f);
        AssertView(new Vector3(50, 0, -20), 0);
    }

    [Fact]
    public void Several_views_mix_by_their_weights()
    {
        SceneObject middle = PlaySet.Create("Middle");
        // The hero is 2 away from the middle, inside both radii, and the curve is flat, so the
        // shares are 1/4 and 3/4. That makes z -10/4 - 60/4 = -17.5 and the pitch 4/4 - 12/4 = -2,
        // with 356 counting as -4. For x the hero's 2 gains 3/4 of the offset of 4, which is 5.
        // The 99 must have no effect, as the depth comes from zPos.
        Watch(PlaySet.Create("Mix").Add<MultiCameraTarget>(mix => mix.weightedCameraTargets =
        [
            new() { weight = Weight(1), zPos = -10, rotation = new Vector3(4, 0, 0) },
            new() { weight = Weight(3), zPos = -20, rotation = new Vector3(356, 0, 0), posOffset = new Vector3(4, 0, 99) },
        ]));
        Use(2);
        AssertView(new Vector3(5, 0, -17.5f), -2);

        DistanceBasedWeight Weight(float weight) =>
            new() { weight = weight, center = middle.Transform, radius = 5, weightFallOffCurve = Curve.Constant(1) };
    }

    [Fact]
    public void The_view_of_the_last_hero_stays_within_what_the_screen_s_shape_allows()
    {
        Watch(PlaySet.Create("Follow").Add<FollowLastActiveHeroCameraTarget>(follow =>
        {
            follow.clampHorizontal = true;
            follow.horizontalClamps = [Clamps(16, 9, 5), Clamps(4, 3, 7)];
        }));
        // The target already sends a view while no hero is active, with a depth of its own.
        Assert.Equal(-18, position.Z);
        MonoActor runner = Use(9);
        // The hero stands at 9, but the 16:9 clamps end at 5.
        Assert.Equal((5, -36), (position.X, position.Z));
        Stage.Get<Screen>().SetShape(800, 600);
        // No time passes between the new shape and this check, so the target must answer the
        // change itself. 800 by 600 is 4:3, which allows 7.
        Assert.Equal((7, -36), (position.X, position.Z));
        runner.Transform.Position = new Vector3(-20, 0, 0);
        Stage.Step();
        Assert.Equal(-7, position.X);

        static FollowLastActiveHeroCameraTarget.AspectRatioClamps Clamps(float width, float height, float most) =>
            new() { aspectRatio = new Vector2(width, height), horizontalClamps = new Vector2(-most, most) };
    }

    [Fact]
    public void A_timed_move_goes_evenly_from_where_the_camera_is_each_time()
    {
        Camera camera = PlaySet.Container.Require<Camera>("main");
        // The move starts from the main camera, so its place and turn have to be known before
        // anybody subscribes.
        camera.Transform.SetPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        var target = PlaySet.Create("Move").Add<FromActiveToTargetOverTimeCameraTarget>(move =>
            (move.targetPosition, move.targetRotation) = (new Vector3(10, 0, 0), new Vector3(0, 40, 0)));
        using (Watch(target))
        {
            // Half the way after one second means a move of two seconds: 5 of 10 in place and 20
            // of 40 degrees. The two seconds that follow run past its end, where it has to stay
            // put.
            Stage.Run(1);
            Assert.Equal(5, position.X, 1);
            Assert.Equal(20, Rotations.ToEuler(rotation).Y, 0);
            Stage.Run(2);
            Assert.Equal(new Vector3(10, 0, 0), position);
        }

        camera.Transform.Position = new Vector3(20, 0, 0);
        // Subscribing again starts a new move from where the camera is now. Halfway from 20 to 10
        // is 15; a remembered start at 0 would give 5.
        Watch(target);
        Stage.Run(1);
        Assert.Equal(15, position.X, 1);
    }

    [Theory]
    [InlineData(10, 3)]
    [InlineData(4, 2)]
    public void An_average_does_not_stray_far_from_the_main_one(float other, float expected)
    {
        Observable<Quaternion> level = Observable.Return(Quaternion.Identity);
        var secondary = new Subject<Vector3>();
        Watch(new ClampedAverageBetweenTwoPositionsCameraTarget(0, Observable.Return(Vector3.Zero), secondary, 3, -15, level));
        // A Subject does not repeat old values to new subscribers, so this has to come after
        // Watch. With 10 the average would be 5, which is held to 3 from the main one; with 4 it
        // is 2, which is within the limit.
        secondary.OnNext(new Vector3(other, 0, 0));
        Assert.Equal(new Vector3(expected, 0, -15), position);

        Watch(new HorizontallyConstrainedClampedAverageBetweenTwoPositionsCameraTarget(
            0, Observable.Return(Vector3.UnitX), Observable.Return(new Vector3(7, 8, 4)), 2, -10, level));
        // X stays that of the main one. The average of 4 for y is cut to 2, and the 2 for z is
        // just allowed and then added to -10. The limit works per axis: taken over the length,
        // both would be smaller.
        Assert.Equal(new Vector3(1, 2, -8), position);
    }

    [Fact]
    public void Setters_lend_the_camera_for_as_long_as_something_is_so()
    {
        var director = (CameraTargetPriorityDirector)PlaySet.Container.Require<ICameraTargetDirector>();
        var brave = new Trait { Name = "Brave" };
        SceneObject high = AddView("High"), bold = AddView("Bold");
        ActorHeightBasedCameraTargetSetter byHeight = PlaySet.Create("Height").Add<ActorHeightBasedCameraTargetSetter>(setter =>
            (setter.cameraTargetObject, setter.minHeight, setter.maxHeight) = (high, 2, 5));
        PlaySet.Create("Trait").Add<ActorTraitBasedCameraTargetSetter>(setter => (setter.cameraTargetObject, setter.traits) = (bold, [hero, brave]));
        MonoActor pip = Use(0);
        // The hero trait alone is not enough: the setter wants both traits, and the other wants
        // more height.
        Assert.Equal([], Views());

        // A height of 2 counts as inside and 5, further down, as outside: the lower bound belongs
        // to the range and the upper one does not.
        pip.Transform.Position = new Vector3(0, 2, 0);
        pip.AddTrait(brave);
        Stage.Run(0.1f);
        Assert.Equal(["Bold", "High"], Views());

        pip.Transform.Position = new Vector3(0, 5, 0);
        Stage.Run(0.1f);
        Assert.Equal(["Bold"], Views());
        pip.Transform.Position = new Vector3(0, 4, 0);
        Stage.Run(0.1f);
        pip.RemoveTrait(brave);
        // Losing a trait is noticed at once, with no time run in between, unlike a change of
        // height.
        Assert.Equal(["High"], Views());
        // A setter that goes away while its condition still holds has to take its view with it.
        byHeight.SceneObject.Destroy();
        Stage.Step();
        Assert.Equal([], Views());

        // Targets that are not components have no object to name and are left out. Sorting by name
        // makes the order of adding irrelevant.
        IEnumerable<string> Views() => director.CameraTargetCollection.OfType<Component>().Select(view => view.SceneObject.Name).Order();
    }

    [Fact]
    public void The_camera_looks_into_an_area_while_anybody_is_there()
    {
        var director = PlaySet.Container.Require<ICameraTargetDirector>();
        SceneObject source = PlaySet.SourceOf(hero);
        MonoArea pool = PlaySet.Create("Pool").Add<MonoArea>(area =>
        {
            area.areaCollider = area.SceneObject.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4), true));
            area.SceneObject.Layer = Layers.IgnoreRays;
        });
        PlaySet.Create("Setter").Add<ActorsInAreaCamerTargetSetter>(setter =>
            (setter.cameraTargetObject, setter.actorSourceObject, setter.area) = (AddView("Splash"), source, pool));

        MonoActor[] swimmers = [AddActor("A", Vector3.Zero, hero), AddActor("B", Vector3.UnitX, hero)];
        // The fish lacks the trait and stays in the pool to the end. The director is empty at last
        // all the same, so it never counted.
        AddActor("Fish", Vector3.Zero);
        Stage.Run(0.5f);
        Assert.Single(director.CameraTargetCollection);
        // The box is 4 wide, so 9 is well outside. One swimmer is left, and the view has to stay
        // for it.
        swimmers[0].Transform.Position = new Vector3(9, 0, 0);
        Stage.Run(0.5f);
        Assert.Single(director.CameraTargetCollection);
        // Being destroyed inside the area has to count as leaving it.
        swimmers[1].SceneObject.Destroy();
        Stage.Run(0.5f);
        Assert.Empty(director.CameraTargetCollection);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        // The tracker is made by the base class, so this must follow its Build.
        scene.FindAll<ActorActivityTracker>()[0].heroTrait = hero;
        scene.Create("Director").Add<CameraTargetPriorityDirector>();
        scene.Create("Rig").Add<SmoothCameraDriver>();
        scene.Create("Areas").Add<MonoAreaService>();
    }

    private MonoActor Use(float x)
    {
        MonoActor actor = AddActor("Pip", new Vector3(x, 0, 0), hero);
        PlaySet.Container.Require<IActorActivityTracker>().SignalAsActive(actor);
        Stage.Run(0.1f);
        return actor;
    }

    private IDisposable Watch(ICameraTarget target)
    {
        // Targets just added to the scene get a step to start in before their streams are used.
        Stage.Step();
        return new CompositeDisposable(
            target.TargetPositionStream.Subscribe(place => position = place), target.TargetRotationStream.Subscribe(turn => rotation = turn));
    }

    private void AssertView(Vector3 place, float pitch)
    {
        Assert.True((place - position).Length() < 1e-3f, $"{position}");
        // Compares angles round the circle, so that 350 and -10 count as the same.
        Assert.Equal(0, Rotations.DeltaAngle(pitch, Rotations.ToEuler(rotation).X), 2);
    }

    private SceneObject AddView(string name)
    {
        SceneObject view = PlaySet.Create(name);
        view.Add<MonoStaticCameraTarget>(target => target.priority = 1);
        return view;
    }

    private Transform At(float x, float pitch)
    {
        Transform point = PlaySet.Create("Point", new Vector3(x, 0, -20)).Transform;
        point.EulerAngles = new Vector3(pitch, 0, 0);
        return point;
    }

    private BlendBetweenPointsCameraTarget Row(params (Vector2 Aspect, List<Transform> Points)[] rows) =>
        PlaySet.Create("Row").Add<BlendBetweenPointsCameraTarget>(row => row.targets = [.. rows.Select(set =>
            new BlendBetweenPointsCameraTarget.AspectRatioSet { aspectRatio = set.Aspect, targets = set.Points })]);
}

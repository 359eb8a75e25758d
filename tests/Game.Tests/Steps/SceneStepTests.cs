/*
 * Checks steps that run in a scene without an actor: rows and groups of steps, a row started by a
 * tap, and a camera that is moved aside. Step puts one component on a scene object of its own,
 * because rows and groups hold their parts as scene objects. Subscribing to ActionStream starts a
 * step, and its value tells that it is done. What happens is written to Heard or Sounds, which the
 * tests compare after a stretch of stage time.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Steps;
using Bravonauts.TapToys;
using Bravonauts.Tests.Cameras;
using Bravonauts.Tests.TapToys;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Tests.Steps;

public sealed class SceneStepTests : ToyTest
{
    /// <summary>
    /// In a row the waits add up, 1 + 0.5 = 1.5 seconds. Side by side the longest decides, so 1
    /// second.
    /// </summary>
    [Theory]
    [InlineData(false, 1.5f)]
    [InlineData(true, 1)]
    public void Steps_follow_each_other_or_go_side_by_side(bool isTogether, float seconds)
    {
        SceneObject lamp = AddBox("Lamp");
        lamp.SetActive(false);
        List<SceneObject> steps = [Wait(1), Step<ActivateObjectsAction>(it => it.objects = [lamp]), Wait(0.5f)];
        IAction all = (isTogether
            ? Step<SimultaneousAction>(it => it.actionObjects = steps) : Step<SequenceAction>(it => it.actionObjects = steps))
            .Get<IAction>()!;
        Stage.Step();
        all.ActionStream().Subscribe(_ => Heard.Add("done"));
        // Side by side, the lamp is lit on subscription. In a row it has to wait for the first
        // second to pass.
        Assert.Equal(isTogether, lamp.ActiveSelf);
        Stage.Run(seconds - 0.05f);
        Assert.True(lamp.ActiveSelf);
        Assert.Empty(Heard);
        Stage.Run(0.1f);
        Assert.Equal(["done"], Heard);
    }

    [Fact]
    public void No_steps_are_done_at_once()
    {
        SceneObject sequence = Step<SequenceAction>();
        SceneObject group = Step<SimultaneousAction>();
        Stage.Step();
        sequence.Get<IAction>()!.ActionStream().Subscribe(_ => Heard.Add("row"));
        group.Get<IAction>()!.ActionStream().Subscribe(_ => Heard.Add("group"));
        // No stage time passes between subscribing and this check, so an empty row or group must
        // finish within the subscription itself.
        Assert.Equal(["row", "group"], Heard);
    }

    [Fact]
    public void A_new_tap_drops_what_the_last_one_began()
    {
        SceneObject button = AddBox("Button");
        button.MakeTouchable();
        button.Add<TouchTrigger>();
        SceneObject bar = AddBox("Bar", x: 3);
        button.Add<DoActionOnTrigger>(it => it.actionObject = Step<SequenceAction>(row => row.actionObjects =
        [
            Step<TweenTransformPositionToTarget>(move =>
                (move.tweenTransform, move.targetPosition, move.tweenDuration) = (bar.Transform, new Vector3(3, 1, 0), 0.2f)),
            Wait(1),
            Step<PlaySoundGroupsAction>(play => play.soundGroups = [AddSound("ding")]),
        ]));
        Stage.Step();
        Finger.Tap(button).Wait(0.7f);
        AssertNear(new Vector3(3, 1, 0), bar.Transform.LocalPosition);
        Finger.Tap(button).Wait(1);
        // The first run would have sounded about 1.2 seconds after its tap, and some 1.7 have
        // passed. Silence here shows that the second tap ended that run. The second run's sound is
        // due about 0.2 seconds later.
        Assert.Empty(Sounds);
        Stage.Run(0.5f);
        Assert.Equal(["ding"], Sounds);
    }

    [Fact]
    public void The_older_camera_goes_aside_and_back_and_follows_only_then()
    {
        OlderCamera camera = Room.Find("Camera")!.Add<OlderCamera>();
        Room.Container.Bind<IInGameCameraController>(camera);
        IAction toggle = Step<ToggleTweenInGameCameraToOffset>(it => (it.offset, it.tweenDuration) = (new Vector3(2, 0, 0), 0.5f)).Get<IAction>()!;
        Stage.Step();
        // Each subscription toggles once more: aside and paused, back and following, aside again.
        // The 0.6 seconds leave room for the tween of 0.5.
        foreach ((float x, bool isPaused) in (ReadOnlySpan<(float, bool)>)[(2, true), (0, false), (2, true)])
        {
            toggle.ActionStream().Subscribe();
            Stage.Run(0.6f);
            AssertNear(new Vector3(x, 0, -10), camera.Transform.Position);
            Assert.Equal(isPaused, camera.IsPaused);
        }
    }

    private SceneObject Wait(float seconds) => Step<WaitForSecondsAction>(it => it.seconds = seconds);

    /// <summary>
    /// Returns the scene object, so callers who want to run the step fetch its IAction themselves.
    /// Without an author, the component keeps its defaults.
    /// </summary>
    private SceneObject Step<T>(Action<T>? author = null) where T : Component, new()
    {
        SceneObject step = Room.Create(typeof(T).Name);
        step.Add(author ?? (_ => { }));
        return step;
    }
}

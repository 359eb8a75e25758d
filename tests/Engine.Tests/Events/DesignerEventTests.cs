/*
 * Checks how a DesignerEvent treats its two kinds of handlers. Those added with Call name a
 * target, are copied with the object and stay after RemoveAllListeners; those added with Listen do
 * neither. Door holds the events, and Lamp or a list of words records what reached whom.
 */
namespace Engine.Tests.Events;

public sealed class DesignerEventTests : StageTest
{
    [Fact]
    public void A_copied_object_calls_into_its_own_copy()
    {
        SceneObject house = Scene.Create("House");
        Lamp lamp = Scene.Create("Lamp", house.Transform).Add<Lamp>();
        Lamp street = Scene.Create("Street lamp").Add<Lamp>();
        Door door = Scene.Create("Door", house.Transform).Add<Door>();
        // The lamp lies inside the house and the street lamp outside: the copy must call its own
        // lamp but the same street lamp.
        door.onOpened.Call(lamp, l => l.Light(1)).Call(street, l => l.Light(1));
        door.onPushed.Call(lamp, (l, strength) => l.Light(strength));
        door.onOpened.Listen(() => Assert.Fail("A listener from code is not copied."));

        SceneObject copy = house.Spawn();
        copy.GetInChildren<Door>()!.onOpened.Raise();
        copy.GetInChildren<Door>()!.onPushed.Raise(5);

        // 1 from onOpened and 5 from onPushed make 6.
        Assert.Equal(6, copy.GetInChildren<Lamp>()!.Brightness);
        Assert.Equal(0, lamp.Brightness);
        Assert.Equal(1, street.Brightness);
    }

    [Fact]
    public void Calls_run_in_order_past_failing_and_ended_ones_and_outlast_the_listeners()
    {
        Door door = Scene.Create("Door").Add<Door>();
        Lamp broken = Scene.Create("Broken").Add<Lamp>();
        Lamp ended = Scene.Create("Ended").Add<Lamp>();
        var told = new List<string>();
        door.onOpened.Listen(() => told.Add("code"));
        door.onOpened
            .Call(ended, _ => told.Add("ended"))
            .Call(broken, _ => throw new InvalidOperationException("no bulb"))
            .Call(door, _ => told.Add("content"));
        ended.SceneObject.Destroy();

        door.onOpened.Raise();
        // Content runs first although the listener was added first. The destroyed target is
        // skipped, and the exception ends up among the errors without stopping the calls after it.
        Assert.Equal(["content", "code"], told);
        Assert.Contains("no bulb", Assert.Single(TakeErrors()));

        door.onOpened.RemoveAllListeners();
        door.onOpened.Raise();
        Assert.Equal(["content", "code", "content"], told);
        // The broken call threw again in the second raise, so there is an error to take once more.
        TakeErrors();
    }

    private sealed class Door : Component
    {
        public DesignerEvent onOpened = new();
        public DesignerEvent<int> onPushed = new();
    }

    private sealed class Lamp : Component
    {
        public int Brightness { get; private set; }

        public void Light(int by) => Brightness += by;
    }
}

/*
 * Checks swinging doors by their state, the angle of their leaf and the sounds they make. AddDoor
 * must run first, since it sets the leaf that Angle reads. The tests then prompt, open or close
 * the door and look at it in the middle of a movement as well as after it, so their times build on
 * each other.
 */
using System.Numerics;
using Bravonauts.TapToys;

namespace Bravonauts.Tests.TapToys;

public sealed class DoorTests : ToyTest
{
    private Transform leaf = null!;

    /// <summary>
    /// Folds the turn into a signed angle, so an open leaf reads -100 and not 260.
    /// </summary>
    private float Angle => Rotations.DeltaAngle(0, leaf.LocalEulerAngles.Y);

    [Fact]
    public void A_prompt_opens_it_and_prompts_keep_it_open()
    {
        DoorSwingPrompt door = AddDoor<DoorSwingPrompt>();
        door.Prompt();
        Stage.Run(0.5f);
        Assert.InRange(Angle, -80, -20);
        // A prompt during the opening must not hold it up: 1.1 seconds after the first one the
        // leaf is fully open.
        door.Prompt();
        Stage.Run(0.6f);
        Assert.Equal(-100, Angle, 2);
        Stage.Run(4);
        door.Prompt();
        Stage.Run(0.2f);
        // A prompt at the open door makes the leaf swing away from its resting angle for a moment.
        Assert.NotEqual(-100, Angle, 1);
        Stage.Run(5);
        // This is 5.2 seconds after the last prompt and over 9 after the door opened. By 6.5
        // seconds after the prompt it is closing, so the prompt must have started the wait anew.
        Assert.Equal(DoorState.Open, door.CurrentDoorState.Value);
        Stage.Run(1.3f);
        Assert.Equal(DoorState.Closing, door.CurrentDoorState.Value);

        float before = Angle;
        door.Prompt();
        Stage.Run(0.1f);
        // Prompted while closing, the leaf turns back towards -100.
        Assert.InRange(Angle, -100, before);
        Stage.Run(8.1f);
        Assert.Equal((DoorState.Closed, 0), (door.CurrentDoorState.Value, MathF.Round(Angle, 2)));
    }

    [Fact]
    public void Two_quick_prompts_make_one_wiggle()
    {
        PromptableDoor door = AddDoor<PromptableDoor>();
        door.Prompt();
        door.OpenDoor();
        Stage.Run(1.1f);
        Assert.Equal(0, Prompts());
        door.Prompt();
        Stage.Run(0.5f);
        door.Prompt();
        // The prompt after 0.5 seconds is swallowed and the one after 0.9 is answered, so the
        // pause runs from the last answered prompt.
        Assert.Equal(1, Prompts());
        Stage.Run(0.4f);
        door.Prompt();
        Assert.Equal(2, Prompts());
    }

    [Fact]
    public void It_can_be_shut_before_it_is_open_and_also_without_a_leaf()
    {
        PromptableDoor door = AddDoor<PromptableDoor>();
        door.CloseDoor();
        Assert.Equal(DoorState.Closed, door.CurrentDoorState.Value);
        door.OpenDoor();
        Stage.Run(0.6f);
        door.CloseDoor();
        Stage.Run(0.2f);
        Assert.InRange(Angle, -75, -1);
        Stage.Run(1);
        Assert.Equal((DoorState.Closed, 0), (door.CurrentDoorState.Value, MathF.Round(Angle, 2)));

        // Without leaves there is nothing to swing, and the door is open within 0.1 seconds.
        PromptableDoor frame = Room.Create("Frame").Add<PromptableDoor>();
        frame.OpenDoor();
        Stage.Run(0.1f);
        Assert.Equal(DoorState.Open, frame.CurrentDoorState.Value);
    }

    /// <summary>
    /// Counts every sound heard, which works because AddDoor provides just the prompt sound.
    /// </summary>
    private int Prompts() => Sounds.Count;

    private T AddDoor<T>() where T : SwingingDoor, new()
    {
        AddSound("sfx_Zbv_bulka_prompt_01");
        leaf = AddBox("Leaf").Transform;
        T door = Room.Create("Door").Add<T>(made => made.doorMappings =
            [new() { door = leaf, openTargetRotation = new Vector3(0, -100, 0), punchTargetRotation = new Vector3(0, 20, 0) }]);
        Stage.Step();
        return door;
    }
}

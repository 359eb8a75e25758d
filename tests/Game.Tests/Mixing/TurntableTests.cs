/*
 * Turns a turntable with a simulated finger and checks three things that hang together: its angle,
 * the speed of the music and the rotation of a separate record. The effector writes the finger's
 * speed to the `Held` channel, and the rotator turns the record by the resulting property. `On`
 * and `Circle` describe finger paths in clockwise degrees around the middle of the screen.
 */
using System.Numerics;
using Bravonauts.Mixing;

namespace Bravonauts.Tests.Mixing;

public sealed class TurntableTests : MixerTest
{
    private readonly WorldTurntableView turntable;
    private readonly Transform record;

    public TurntableTests()
    {
        var touch = AddTouchable("Turntable", default, new Vector3(6, 6, 0.1f));
        record = Room.Create("Record").Transform;
        turntable = touch.SceneObject.Add<WorldTurntableView>(it => it.touchInputComponent = touch);
        touch.SceneObject.Add<TurntableMixerPropertyEffector>(it =>
        {
            (it.propertyId, it.modifierChannelId) = (Speed, Held);
            (it.minValue, it.valueScalar) = (-1.5f, 1);
            (it.mixerControllerObject, it.turntableViewObject) = (Mixer.SceneObject, touch.SceneObject);
        });
        touch.SceneObject.Add<TurntableMixerPropertyBasedRotator>(it =>
        {
            (it.propertyId, it.recordTransform) = (Speed, record);
            (it.mixerControllerObject, it.turnTableViewObject) = (Mixer.SceneObject, touch.SceneObject);
        });
        // The record turns only while the mixer plays, so it is started before the first step.
        Mixer.Play();
        Stage.Step();
    }

    private Vector2 Middle => new Vector2(Stage.Get<Screen>().Width, Screen.Height) / 2;

    /// <summary>
    /// Z angles grow anticlockwise, so the sign is turned to match the degrees of `On`.
    /// </summary>
    private float Turn => Rotations.WrapAngle(-turntable.Transform.LocalEulerAngles.Z);

    [Fact]
    public void The_record_turns_with_the_finger_and_so_does_the_music()
    {
        Finger.Down(On(0)).MoveTo(On(1));
        Circle(1, 90, degreesPerFrame: 1);
        Assert.Equal((90, 90), (MathF.Round(turntable.Angle.Value), MathF.Round(Turn)));
        Assert.Equal(1, Property.CurrentValue.Value, 0.05f);

        // Three degrees backwards per frame would mean speed -3, but `minValue` stops it at -1.5.
        Circle(90, 30, degreesPerFrame: 3);
        Assert.Equal(30, Turn, 0.5f);
        Assert.Equal(-1.5f, Property.CurrentValue.Value);

        // Held still, the music stands.
        float lies = record.LocalEulerAngles.Z;
        Finger.Wait(0.2f);
        Assert.Equal((0, lies), (Property.CurrentValue.Value, record.LocalEulerAngles.Z));

        Finger.Up();
        // The hold ends at once and the base of 1 returns, while `IsScratching` stays true for up
        // to 0.8 seconds more.
        Assert.Equal((1, true), (Property.CurrentValue.Value, turntable.IsScratching.Value));
        Stage.Run(0.8f);
        Assert.False(turntable.IsScratching.Value);
    }

    [Fact]
    public void It_goes_on_from_where_it_lies_and_passes_below_the_middle()
    {
        // The turntable lies at 20 degrees clockwise and the finger travels 120, which makes 140.
        // Touching it at 120 must not make it jump there.
        turntable.Transform.LocalEulerAngles = new Vector3(0, 0, -20);
        Finger.Down(On(120));
        Circle(120, 240, degreesPerFrame: 2);
        Assert.Equal(140, Turn, 0.5f);
        // Within a few pixels of the middle a small move swings the angle widely, so it must not
        // turn anything.
        Finger.MoveTo(Middle + new Vector2(-5, 0)).Wait(0.2f).MoveTo(Middle + new Vector2(5, 9));
        Assert.Equal(140, Turn, 0.5f);
    }

    [Theory]
    [InlineData(1, 60)]
    [InlineData(-0.5f, -35)]
    public void Left_alone_the_record_turns_as_fast_as_the_music(float speed, float degrees)
    {
        // Holding the channel directly sets the speed without a finger on the turntable.
        Property.AddModifier(new UpdatableMixerModifier(new ObservableValue<float>(speed)), Held);
        Vector3 before = record.LocalEulerAngles;
        Stage.Run(1);
        Assert.Equal(degrees, Rotations.DeltaAngle(record.LocalEulerAngles.Z, before.Z), 0.1f);
        Mixer.Stop();
        before = record.LocalEulerAngles;
        Stage.Run(1);
        Assert.Equal(before, record.LocalEulerAngles);
    }

    private Vector2 On(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        // 0 degrees is straight up and 90 is to the right, 200 pixels from the middle.
        return Middle + new Vector2(sin, cos) * 200;
    }

    /// <summary>
    /// The step must divide the distance, as in 90 to 30 by 3. Its sign is fixed by `from` and
    /// `to`, so a loop that jumped over the end would never stop.
    /// </summary>
    private void Circle(float from, float to, float degreesPerFrame)
    {
        for (float at = from; MathF.Abs(at - to) > 0.01f; at += MathF.CopySign(degreesPerFrame, to - from))
        {
            Finger.MoveTo(On(at));
        }

        Finger.MoveTo(On(to));
    }
}

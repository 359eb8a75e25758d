/*
 * Moves a slider by touch or by value and follows the number through `SliderMixerPropertyEffector`
 * into the base of `Speed`. The effector maps 0 to 1 onto the property's range of 0.5 to 2, so
 * half way gives 0.5 + 0.5 * 1.5 = 1.25.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Tests.Mixing;

public sealed class SliderTests : MixerTest
{
    [Fact]
    public void A_knob_follows_fingers_along_its_groove_and_walks_on_when_tapped()
    {
        // Seen from above: the groove runs up the picture.
        Camera camera = Room.Container.Require<Camera>("main");
        camera.Transform.Position = new Vector3(0, 20, 5);
        camera.Transform.EulerAngles = new Vector3(90, 0, 0);
        TouchInputComponent groove = AddTouchable("Groove", new Vector3(0, 0, 5), new Vector3(1, 0.1f, 12));
        TouchInputComponent knob = AddTouchable("Knob", new Vector3(0, 0.5f, 3), new Vector3(1, 0.5f, 1));
        WorldSliderView slider = Room.Create("Slider").Add<WorldSliderView>(it =>
        {
            // The knob's way runs from z 0 to z 10, so its value is z / 10.
            it.maxLocalPosition = new Vector3(0, 0, 10);
            (it.knobTransform, it.knobTouchInputComponent) = (knob.Transform, knob);
            (it.grooveTouchInputComponent, it.grooveCollider, it.mainCamera) = (groove, groove.Get<BoxCollider>(), camera);
        });
        Room.Create("Effector").Add<SliderMixerPropertyEffector>(it =>
            (it.propertyId, it.mixerControllerObject, it.sliderViewObject) = (Speed, Mixer.SceneObject, slider.SceneObject));
        float value = -1;
        slider.CurrentValue.Subscribe(now => value = now);
        Stage.Step();
        // The knob was placed at z 3, but the slider begins at 0 and pulls the base from 1 down to
        // 0.5.
        Assert.Equal((0, 0.5f), (value, Property.BaseValue.Value));

        Finger.Tap(At(2.5f));
        Assert.Equal(0.25f, value, 0.01f);
        Finger.Drag(knob, At(5));
        Assert.Equal((0.5f, 1.25f), (MathF.Round(value, 2), MathF.Round(Property.BaseValue.Value, 2)));
        // Each tap walks 0.2 further. From 0.9 another step would pass 1, so the knob turns round
        // and keeps going down.
        foreach (float expected in (float[])[0.7f, 0.9f, 0.7f, 0.5f])
        {
            Finger.Tap(knob);
            Stage.Run(0.6f);
            Assert.Equal(expected, value, 0.01f);
        }

        // A finger at z 12 is past the end: the knob stops at 10, and the next tap can only lead
        // back.
        Finger.Drag(knob, At(12));
        Assert.Equal((1, 10, 2), (value, knob.Transform.Position.Z, Property.BaseValue.Value));
        Finger.Tap(knob);
        Stage.Run(0.6f);
        Assert.Equal(0.8f, value, 0.01f);

        // Points are taken at the knob's own height, since in perspective another height would
        // land elsewhere on the screen.
        Vector2 At(float z)
        {
            Vector3 screen = camera.WorldToScreen(new Vector3(0, 0.5f, z));
            return new Vector2(screen.X, screen.Y);
        }
    }

    [Fact]
    public void A_slider_on_a_canvas_counts_from_its_first_move()
    {
        Slider slider = Room.Create("Canvas slider").Add<Slider>(it => (it.lowest, it.highest) = (2, 6));
        slider.SceneObject.Add<CanvasSliderView>(it => it.slider = slider);
        slider.SceneObject.Add<SliderMixerPropertyEffector>(it =>
            (it.propertyId, it.mixerControllerObject, it.sliderViewObject) = (Speed, Mixer.SceneObject, slider.SceneObject));
        Stage.Step();
        // Unlike the world slider, this one leaves the initial value of 1 alone until it is moved;
        // 4 is then half way between 2 and 6.
        Assert.Equal(1, Property.BaseValue.Value);
        slider.Value = 4;
        Assert.Equal(1.25f, Property.BaseValue.Value);
    }
}

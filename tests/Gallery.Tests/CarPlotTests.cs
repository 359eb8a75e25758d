/*
 * Puts a driver into the car, watches it drive to and fro, then takes him out and waits for it to
 * stand still. A tap on the body finally calls the next driver.
 */
namespace Gallery.Tests;

public sealed class CarPlotTests() : PlaygroundTest("Car")
{
    [Fact]
    public void A_car_drives_with_whoever_sits_in_it_and_rolls_out_when_its_driver_is_taken_off()
    {
        SceneObject car = Plot.Find("Car")!;
        MonoActor pip = Actor("Pip");
        float start = car.Transform.Position.X;
        Finger.Drag(pip.SceneObject, car.Find("Seat")!, 0.5f);
        Stage.Run(2);
        Assert.True(pip.Has(Traits.Sitting));
        Assert.True(Vector3.Distance(pip.Place("rightHand"), pip.Place("leftHand")) < 0.4f);
        // Both hands belong on the steering: the point halfway between them may be at most 0.12
        // from a point given in the steering's own space, so it holds wherever the car is.
        Assert.InRange(Vector3.Distance((pip.Place("rightHand") + pip.Place("leftHand")) / 2,
            car.Find("Steering")!.Transform.ToWorldPoint(new Vector3(0, 0.42f, 0.4f))), 0, 0.12f);
        Assert.True(MathF.Abs(car.Transform.Position.X - start) > 1);
        Assert.NotEqual(Quaternion.Identity, car.Find("Wheel")!.Transform.LocalRotation);

        // Up and down with its driver, never away.
        for (int i = 0; i < 10; i++)
        {
            Stage.Run(1);
            Assert.InRange(car.Transform.Position.X - start, -3.6f, 3.6f);
            Assert.Equal(car.Transform.Position.X, pip.Place().X, 1.3f);
        }

        Finger.Drag(pip.SceneObject, Spot.Viewport(0.5f, 0.1f), 0.5f);
        Stage.Run(2);
        Assert.False(pip.Has(Traits.Sitting));
        // Taken after two seconds of rolling out; from here on the car may not move at all.
        start = car.Transform.Position.X;
        Stage.Run(1);
        Assert.Equal(start, car.Transform.Position.X);

        // The next one is called by a tap.
        Finger.Tap(car.Find("Body")!);
        Stage.Run(8);
        Assert.NotEqual(start, car.Transform.Position.X);
    }
}

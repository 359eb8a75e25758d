/*
 * Sends the digger off with a tap and reads its lamp, the tilt of its body and its engine loop,
 * first on the way and then after it has come to rest.
 */
using quillory.prototyping;

namespace Gallery.Tests;

public sealed class WarningLightsPlotTests : PlaygroundTest
{
    public WarningLightsPlotTests() : base("Warning lights") { }

    [Fact]
    public void A_vehicle_flashes_sways_and_hums_on_its_way()
    {
        SceneObject digger = Plot.Find("Digger")!;
        Transform body = digger.Find("Body")!.Transform;
        FlashingLights lights = Plot.FindAll<FlashingLights>().Single();
        SceneObject lamp = lights.SceneObject.Find("Left")!;
        Assert.False(lamp.ActiveInHierarchy);

        Finger.Tap(digger);
        // Lamp lit and body tilted must coincide in one poll, as both come and go.
        Assert.True(Happens(() => lamp.ActiveInHierarchy && body.Forward.Y > 0.03f, within: 1.5f));
        Assert.True(Happens(() => !lamp.ActiveInHierarchy, within: 0.5f));
        Assert.True(digger.Get<EngineSoundController>()!.loopAudioSource!.IsPlaying);

        // A finger puts them out, and then they stay dark.
        Finger.Tap(lights);
        Stage.Run(4);
        // AreOn is asked because a dark lamp might just be between two flashes.
        Assert.False(lights.AreOn);
        Assert.True(Happens(() => !digger.Get<EngineSoundController>()!.loopAudioSource!.IsPlaying && MathF.Abs(body.Forward.Y) < 0.01f, within: 8));
    }
}

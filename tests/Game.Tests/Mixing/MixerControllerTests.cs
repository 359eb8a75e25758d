/*
 * Checks the mixer at both ends: how a property reaches its value from base and modifiers, and how
 * that value arrives at tracks and sound parameters. Changes are expected at once, so after the
 * first step no further stage time passes.
 */
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Tests.Mixing;

public sealed class MixerControllerTests : MixerTest
{
    [Fact]
    public void A_property_is_its_base_value_with_what_holds_and_pushes_it()
    {
        List<float> heard = [];
        Property.CurrentValue.Subscribe(heard.Add);
        Property.SetBaseValue(3);
        Property.SetBaseValue(0.1f);
        // The base is already 0.5 after 0.1 was raised to the minimum, so this adds no entry to
        // `heard`.
        Property.SetBaseValue(0.5f);

        ObservableValue<float> push = new(0.25f);
        UpdatableMixerModifier pushed = new(push);
        UpdatableMixerModifier first = new(Observable.Return(-1f));
        UpdatableMixerModifier second = new(Observable.Return(1.5f));
        Assert.True(Property.AddModifier(pushed, Pushed));
        push.Value = 0.5f;
        Property.AddModifier(first, Held);
        Property.AddModifier(second, Held);
        Property.RemoveModifier(second);
        Property.RemoveModifier(first);
        Property.RemoveModifier(pushed);
        Property.RemoveModifier(pushed);
        // With base 0.5, a push of 0.5 gives 1. Holding -1 gives -1 + 0.5 = -0.5, below the base
        // minimum, which does not limit the result. The later hold of 1.5 wins with 2, and
        // removing it brings the earlier one back. Removing `pushed` twice is heard once.
        Assert.Equal([1, 2, 0.5f, 0.75f, 1, -0.5f, 2, -0.5f, 1, 0.5f], heard);

        Assert.False(Property.AddModifier(pushed, new MixerModifierChannelId { Name = "Elsewhere" }));
        Assert.Contains("Channel not found for id: Elsewhere", Assert.Single(TakeErrors()));
        Assert.Equal(0.5f, Property.CurrentValue.Value);
    }

    [Fact]
    public void One_track_is_heard_and_the_numbers_reach_the_sound_system()
    {
        SceneObject adapters = Room.Create("Adapters");
        adapters.Add<PitchAdapter>(it => (it.mixerControllerObject, it.propertyId) = (Mixer.SceneObject, Speed));
        adapters.Add<HighPassAdapter>(it =>
            (it.mixerControllerObject, it.propertyId, it.audioHighPassFilter) = (Mixer.SceneObject, Speed, Tracks[1]));
        adapters.Add<PlayMixerControllerOnSceneStart>(it => it.mixerControllerObject = Mixer.SceneObject);
        adapters.Add<PitchAdapter>(it => (it.mixerControllerObject, it.propertyId) = (Mixer.SceneObject, Unknown));
        // The adapters find their property and the mixer starts playing during this step, so
        // volumes and errors can be read only afterwards.
        Stage.Step();
        Assert.Equal("Mixer property with id Unknown not found", Assert.Single(TakeErrors()));
        Assert.Equal((1, 0, true), (Tracks[0].Volume, Tracks[1].Volume, Mixer.IsPlaying.Value));

        Property.SetBaseValue(2);
        Assert.Equal((2, 2, 2), (Tracks[0].Pitch, Tracks[1].HighPass, Stage.Get<SoundSystem>().GetParameter("speed")));

        AudioSource late = AddTrack("late");
        // This source is not among the mixer's `audioSources`, yet it silences the others and
        // takes over the pitch of 2 that was set before it came.
        Mixer.SetActiveAudioSource(late);
        Assert.Equal((0, 0, 1, 2), (Tracks[0].Volume, Tracks[1].Volume, late.Volume, late.Pitch));
        Mixer.SetActiveAudioSource(Tracks[1]);
        Assert.Equal((0, 1, 0), (Tracks[0].Volume, Tracks[1].Volume, late.Volume));
    }
}

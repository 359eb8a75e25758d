/*
 * Lets two players change their state and checks which sounds the band plays and whether its
 * lights shine. `Layer` gives each player three named sounds, so the list of `Sounds` tells which
 * layer was switched and how.
 */
using Bravonauts.Music;
using Bravonauts.TapToys;
using Bravonauts.Tests.TapToys;

namespace Bravonauts.Tests.Music;

public sealed class AdditiveMusicTests : ToyTest
{
    [Fact]
    public void Each_player_switches_a_layer_and_lights_shine_while_all_are_right()
    {
        // A new player reports the default state, which counts as correct: hence "Drum right" at
        // the start.
        Player drum = AddBox("Drum").Add<Player>();
        Player horn = AddBox("Horn").Add<Player>(it => it.Now.Value = TriggerState.Inactive);
        SceneObject lights = AddBox("Lights");
        SceneObject band = AddBox("Band");
        band.Add<AdditiveMusicTrackActivity>(it =>
        {
            (it.playMusicCustomEvent, it.jamLighting) = (AddSound("music"), [lights]);
            it.trackTriggerMappings = [Layer(drum), Layer(horn)];
        });
        Stage.Run(0.1f);
        // The layers are set in the order of their mappings before the music itself begins.
        Assert.Equal(["Drum right", "Horn stop", "music"], Sounds);
        Assert.False(lights.ActiveSelf);

        Sounds.Clear();
        horn.Now.Value = TriggerState.Correct;
        Stage.Step();
        Assert.True(lights.ActiveSelf);
        drum.Now.Value = TriggerState.Incorrect;
        Stage.Step();
        Assert.False(lights.ActiveSelf);
        band.Destroy();
        Stage.Step();
        // The band is gone, so this change must add no second "Drum right" to the list.
        drum.Now.Value = TriggerState.Correct;
        Stage.Step();
        Assert.Equal(["Horn right", "Drum wrong"], Sounds);
    }

    private MusicTrackTriggerMapping Layer(Player player) => new()
    {
        triggerObject = player.SceneObject,
        correctTrackCustomEvent = AddSound($"{player.SceneObject.Name} right"),
        incorrectTrackCustomEvent = AddSound($"{player.SceneObject.Name} wrong"),
        stopTrackCustomEvent = AddSound($"{player.SceneObject.Name} stop"),
    };

    private sealed class Player : Component, IMusicTrackTrigger
    {
        public ObservableValue<TriggerState> Now { get; } = new();

        public ReadOnlyObservableValue<TriggerState> State => Now;
    }
}

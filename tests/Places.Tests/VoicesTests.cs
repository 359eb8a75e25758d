/*
 * Checks the sounds of the game from two ends: that each listed voice has a sound group in the
 * bank for every sound id, and that a dropped thing is heard on landing and not before. The places
 * are registered in the constructor, so both tests can rely on them.
 */
using Bravonauts.Content;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Tests;

public sealed class VoicesTests : GameTest
{
    public VoicesTests() => AllPlaces.Register(Stage);

    [Fact]
    public void Every_figure_has_an_answer_to_whatever_it_is_asked_to_say()
    {
        SoundBank bank = GameSounds.Register(Stage);
        // Read by reflection from the public fields, so a new id is asked of all the voices below
        // without being listed here.
        SoundId[] all = [.. typeof(SoundIds).GetFields().Select(field => (SoundId)field.GetValue(null)!)];
        SoundMapCollectionSo[] voices =
            [Heroes.Kippo.Voice, Heroes.Twirlo.Voice, Heroes.Driftwing.Voice, Heroes.Starbrave.Voice, Heroes.Nightclaw.Voice,
                Villains.Cacklor.Voice, Villains.Sparkjaw.Voice, Villains.Dunegrit.Voice, Animals.Cat.Voice, Voices.Man,
                Voices.Woman, Voices.Boy, Voices.Girl];
        // Gathers the gaps as text instead of stopping at the first one, so a failure names every
        // voice and id without an answer.
        Assert.Empty(voices.SelectMany(voice =>
            all.Where(id => voice.GetMap(id) is not { } map || !bank.groups.ContainsKey(map.SoundGroup))
                .Select(id => $"{voice.Name}: {id.Name}")));
    }

    [Fact]
    public void What_is_dropped_is_heard_when_it_lands()
    {
        Stage.Scenes.Open(SceneName.KippoladAtHome_outdoor);
        Stage.Run(1.7f);
        List<string> heard = [];
        Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name)).AddTo(Stage.Scenes.Active.Find("Services")!);
        Finger.Drag(Stage.Scenes.Active.Find("Cupcake(Clone)")!, Spot.Viewport(0.5f, 0.6f), 0.6f);
        // Heard while the finger still carried it, the sound would be too early; after the next
        // second there must be exactly one.
        Assert.DoesNotContain(heard, IsDrop);
        Stage.Run(1);
        Assert.Single(heard, IsDrop);

        static bool IsDrop(string clip) => clip.StartsWith("brick_drop", StringComparison.Ordinal);
    }
}

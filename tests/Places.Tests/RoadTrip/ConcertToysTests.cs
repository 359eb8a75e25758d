/*
 * Touches the things around the concert stage and checks what follows, by the sounds heard or by
 * positions sampled over the next moments. `Open` brings up the scene and hands over the component
 * that a test is about.
 */
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>What stands on the stage and before it, for those who don't play along.</summary>
public sealed class ConcertToysTests : CornerTest
{
    [Theory]
    [InlineData("Drum kit", "hit_drums")]
    [InlineData("Guitar on a stand", "hit_guitar")]
    [InlineData("Keyboard", "hit_keys")]
    [InlineData("Krakoll's podium", "cymbal_hat")]
    public void Each_instrument_sounds_like_itself(string instrument, string sound)
    {
        Open<MakesWave>(SceneName.PimsyOnAMotorbike_concert);
        SceneObject toy = Here.Find(instrument)!;
        Touch(toy);
        Assert.Equal(1, Heard(sound, toy));
    }

    [Fact]
    public void A_boom_goes_through_the_crowd_from_the_front_to_the_back_and_returns()
    {
        MakesWave tower = Open<MakesWave>(SceneName.PimsyOnAMotorbike_concert, seconds: 2);
        // Sorted by distance from the tower: the first stands for the front of the crowd and the
        // last for the back.
        MonoActor[] crowd = [.. tower.actors.Where(actor => actor.IsSeenBy(Eye))
            .OrderBy(actor => Vector3.Distance(actor.Place(), tower.Transform.Position))];
        Dictionary<MonoActor, List<float>> hops = crowd.ToDictionary(static actor => actor, static _ => new List<float>());
        float start = Time.Now;
        Touch(tower);
        Assert.Equal(1, Heard("speaker_booms", tower.SceneObject));
        Happens(() =>
        {
            foreach (MonoActor actor in crowd)
            {
                bool isUp = actor.GetActorComponent<IActorViewComponent>()!.View.LocalPosition.Y > 0.2f;
                // Frames less than half a second after the last noted time belong to the same hop.
                // Somebody who is up at 1.0, 1.1 and 1.7 gets two entries, 1.0 and 1.7.
                if (isUp && (hops[actor].Count == 0 || Time.Now - start > hops[actor][^1] + 0.5f))
                {
                    hops[actor].Add(Time.Now - start);
                }
            }

            return false;
        }, within: 5);
        (List<float> near, List<float> far) = (hops[crowd[0]], hops[crowd[^1]]);
        // The nearest hops on the way out and again on the way back, for instance at 0.2 and 2.0,
        // with the farthest at 0.9 in between.
        Assert.True(near.Count == 2 && far.Count > 0 && near[0] < far[0] - 0.3f && near[1] > far[^1],
            $"{string.Join(' ', near)}, {string.Join(' ', far)}");
    }

    [Fact]
    public void The_row_in_front_ducks_as_long_as_the_strings_lie_there()
    {
        DuckBehindStrings row = Open<DuckBehindStrings>(SceneName.PimsyOnAMotorbike_concert);
        Assert.False(row.strings!.ActiveInHierarchy);
        float height = row.fans!.Transform.Position.Y;
        // An object is active in the hierarchy only if all its ancestors are, so everything up to
        // the root is switched on.
        for (Transform? part = row.strings.Transform; part != null; part = part.Parent)
        {
            part.SceneObject.SetActive(true);
        }

        Stage.Run(0.2f);
        // The row sinks first and is switched off later: after 0.2 seconds it is lower, after 0.6
        // it is gone.
        Assert.True(row.fans.Transform.Position.Y < height - 0.2f);
        Stage.Run(0.4f);
        Assert.False(row.fans.ActiveSelf);
        row.strings.SetActive(false);
        Stage.Run(0.6f);
        Assert.True(row.fans.ActiveSelf);
        Assert.Equal(height, row.fans.Transform.Position.Y, 0.01f);
    }
}

/*
 * Gives the concert's scenery, speaker towers and actors their answers to a touch: sounds,
 * particles and small motions. AddTo looks the scenery up by name and copies the stage's actors,
 * so it has to run after both are there; ConcertStage calls it last. That one copied list goes to
 * GreetsFromConcert and to the MakesWave on each tower. A touched musician and a touched tower
 * both end in MakesWave.Hop, which lets an actor begin a hop only from the ground.
 */
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>What answers a finger besides the game.</summary>
internal static class ConcertToys
{
    public static void AddTo(ConcertStage stage, SceneObject services)
    {
        SceneObject concert = stage.Concert;
        Find("Guitar case").AnswerTouch("sfx_knock");
        Find("Guitar case").Get<AnswersTouch>()!.squash = new Vector3(0.004f, -0.03f, 0.004f);
        Find("Lid of the guitar case").AddTouchBox(new Vector3(0.4f, 4.2f, 0.3f), new Vector3(21.5f, 8, 0.2f));
        Find("Lid of the guitar case").AnswerTouch("sfx_star", Particles.Stars, new Vector3(0, 4, -0.5f));
        Find("Lid of the guitar case").Get<AnswersTouch>()!.squash = new Vector3(0.01f, 0.02f, 0);
        Find("Drum kit").AnswerTouch("sfx_concert_hit_drums", Particles.Notes, new Vector3(0, 1.6f, -0.4f));
        Find("Guitar on a stand").AnswerTouch("sfx_concert_hit_guitar", Particles.Notes, new Vector3(0, 1.2f, -0.4f));
        Find("Keyboard").AnswerTouch("sfx_concert_hit_keys", Particles.Notes, new Vector3(0, 1.2f, -0.4f));
        Find("Krakoll's podium").AnswerTouch("sfx_concert_cymbal_hat");
        Find("Concert field").AddTouchBox(new Vector3(0, -0.1f, 11), new Vector3(110, 0.1f, 90));
        PlaySetHandling.MarkTouches(services, [Find("Concert field")]);
        SceneObject sky = new("Sky over the concert", concert.Transform, new Vector3(0, 20, 33));
        sky.AddTouchBox(default, new Vector3(200, 60, 0.2f));
        sky.AnswerTouch("sfx_star");

        concert.Add<AudioSpectrum>();
        // A copy: whoever joins the stage's actors after this neither greets nor hops with the
        // wave.
        List<MonoActor> all = [.. stage.Actors];
        concert.Add<GreetsFromConcert>(it => it.actors = all);
        foreach (Vector3 place in (Vector3[])[new(-9, ConcertSet.Floor, 7.9f), new(3.1f, ConcertSet.Floor, 7.7f)])
        {
            // The sign of X picks the turn: the tower at -9 is turned by -12 degrees, the one at
            // 3.1 by 8.
            SceneObject tower = Instruments.SpeakerTower.Make(concert.Transform, place, place.X < 0 ? -12 : 8, 1.2f);
            tower.AnswerTouch("sfx_concert_speaker", Particles.Notes, new Vector3(0, 1.4f, -0.6f));
            tower.Add<MakesWave>(it => it.actors = all);
            foreach (string skin in (string[])["Lower speaker", "Upper speaker"])
            {
                // They jump with the bass.
                tower.Find(skin)!.Add<AudioSyncScale>(it =>
                {
                    it.bias = 0.35f;
                    it.timeStep = 0.24f;
                    it.timeToBeat = 0.05f;
                    it.restSmoothTime = 7;
                    (it.beatScale, it.restScale) = (new Vector3(1.16f, 1.16f, 1.8f), Vector3.One);
                });
            }
        }

        // The names must match those given where the objects are made, as the result is used
        // without a check for null.
        SceneObject Find(string name) => concert.Find(name)!;
    }
}

/// <summary>Whoever is touched says so; who makes music hops.</summary>
internal sealed class GreetsFromConcert : Component
{
    public List<MonoActor> actors = [];

    /// <summary>
    /// Subscribes once for each actor in the list at the start, so the list must be filled before
    /// then.
    /// </summary>
    protected override void OnStart() => actors.ForEach(actor => actor.Clicks().Subscribe(_ => Greet(actor)).AddTo(this));

    private static void Greet(MonoActor actor)
    {
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(actor.Has(Traits.Villain) ? SoundIds.Angry : SoundIds.Hey);
        if (actor.Has(Traits.Musician))
        {
            MakesWave.Hop(actor);
        }
    }
}

/// <summary>A boom that goes through the crowd: everybody hops, one after the other, to the last row and back.</summary>
internal sealed class MakesWave : Component
{
    private const float Speed = 11;
    private const float SecondsUntilBack = 1.6f;

    public List<MonoActor> actors = [];

    public static void Hop(MonoActor actor)
    {
        // Who is in the air already would drop to the ground at once.
        Transform look = actor.GetActorComponent<IActorViewComponent>()!.View;
        // Both halves of a hop, 0.34 seconds together, lead back to a height of exactly 0, which
        // lets the next one begin.
        if (look.LocalPosition.Y == 0)
        {
            new TweenSequence().Append(look.MoveLocalYTo(0.55f, 0.16f).Ease(Ease.OutQuad))
                .Append(look.MoveLocalYTo(0, 0.18f).Ease(Ease.InQuad)).Target(look);
        }
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.ThrottleFirst(0.8f).Subscribe(_ =>
    {
        foreach (MonoActor actor in actors)
        {
            // Seconds, not metres. An actor 11 away hops after 1 second and again after 1.6 + 1.6
            // - 1 = 2.2; one 17.6 away is where the wave turns, with both at 1.6.
            float way = Vector3.Distance(actor.Place(), Transform.Position) / Speed;
            After.Seconds(way).Merge(After.Seconds(SecondsUntilBack + SecondsUntilBack - way)).Subscribe(_ => Hop(actor)).AddTo(this);
        }
    }).AddTo(this);
}

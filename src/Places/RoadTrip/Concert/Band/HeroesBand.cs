/*
 * Builds the three instruments and, for each, a player, a peg and an activity, and returns them as
 * the list that the concert's scenes work with. Put places an instrument on the stage floor, and
 * Add ties a hero to it. Afterwards the guitar and the drumsticks are told which peg's musician
 * takes them, and where on his body.
 */
using Bravonauts.Music;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The heroes' band and its instruments: drums, guitar and keyboard.</summary>
internal static class HeroesBand
{
    public static List<BandMember> AddTo(SceneObject concert, ConcertBossBattleManager manager)
    {
        SceneObject drums = Put(Instruments.DrumKit, -6.8f, 7.6f, 14);
        SceneObject guitar = Put(Instruments.GuitarOnStand, -3, 5, 0);
        SceneObject keyboard = Put(Instruments.Keyboard, 0.4f, 6.4f, -8);
        // The order matters: the guitar below goes to band[1] and the sticks to band[0].
        List<BandMember> band =
        [
            Add(Heroes.Twirlo, drums, Traits.PlayingDrums, -6.1f, 1.3f),
            Add(Heroes.Kippo, guitar, Traits.PlayingGuitar, -3.2f, -0.3f),
            Add(Heroes.Driftwing, keyboard, Traits.PlayingKeyboard, -0.6f, 1),
        ];

        // Across the belly, its neck to the player's left and a little up.
        guitar.Find("Guitar")!.Add<TakenByMusician>(it =>
        {
            (it.musician, it.anchor, it.place) = (band[1].snapPeg, "spine", new Vector3(0.14f, 0.08f, 0.34f));
            // Read from the right: it takes back a turn of (10, 0, 90), tilts by 16 degrees about
            // z, then turns halfway round about y.
            it.turn = Rotations.FromEuler(0, 180, 0) * Rotations.FromEuler(0, 0, 16) * Quaternion.Inverse(Rotations.FromEuler(10, 0, 90));
        });
        foreach ((string stick, string hand) in (ReadOnlySpan<(string, string)>)[("Left stick", "leftHand"), ("Right stick", "rightHand")])
        {
            drums.Find(stick)!.Add<TakenByMusician>(it =>
                (it.musician, it.anchor, it.turn) = (band[0].snapPeg, hand, Rotations.FromEuler(140, 0, 0)));
        }

        return band;

        SceneObject Put(Model instrument, float x, float z, float turn) =>
            instrument.Make(concert.Transform, new Vector3(x, ConcertSet.Floor, z), turn, 1.15f);

        BandMember Add(Figure hero, SceneObject instrument, Trait playing, float x, float z)
        {
            MonoActor player = ConcertStage.AddActor(concert, hero, x, z);
            Transform spot = instrument.Find("Player")!.Transform;
            // Turned halfway round against the instrument; his peg sits on this spot, so it
            // follows the instrument's place and turn.
            spot.LocalEulerAngles = new Vector3(0, 180, 0);
            SceneObject place = new($"{hero.Name}'s place", concert.Transform);
            place.Add<ConcertBossBattleInstrumentActivity>(it =>
            {
                it.concertBossBattleManager = manager;
                it.playerActor = player;
                // One trait does two jobs: it marks how he plays, and it is what the manager's
                // stream must name for him to begin.
                it.instrumentTrait = playing;
                it.correctPlayerTrait = playing;
            });
            return new BandMember { actor = player, snapPeg = spot.SceneObject.Add<MonoSnapPeg>(), nextActivityObject = place };
        }
    }
}

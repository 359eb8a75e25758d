using Bravonauts.Music;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// The instruments on the stage. A touch lets them sound and calls somebody; friends who are there play until they are needed elsewhere.
/// </summary>
internal static class BandRoomInstruments
{
    /// <summary>Who hangs on a finger before an instrument seems to have the feet down there, since the stage is farther away.</summary>
    private const float LowestFeet = -2;

    public static void AddTo(BandRoom room, DanceActivity disco)
    {
        BandRoomSet set = room.Set;

        // Whoever is on its way to an instrument gets there: the next one calls somebody else.
        SceneObject calledFilter = room.Scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.Dancing, Traits.Walking, .. Traits.MakingMusic]));
        MonoSnapPeg keyboard = Add(set.Keyboard, Traits.PlayingKeyboard, "sfx_keyboard");
        MonoSnapPeg drums = Add(set.Drums, Traits.PlayingDrums, "sfx_drums", hopsFrom: 1.9f);
        MonoSnapPeg guitar = Add(set.Guitar, Traits.PlayingGuitar, "sfx_guitar");

        // The stand, and what is seen around who sings there: his body is for pulling him off.
        set.Microphone.AddTouchBox(new Vector3(0.04f, 0.55f, 0), new Vector3(0.22f, 1.1f, 0.3f));
        set.Microphone.AddTouchBox(new Vector3(-0.1f, 0.85f, 1), new Vector3(1.2f, 1.7f, 0.1f));
        MonoSnapPeg microphone = Add(set.Microphone, Traits.Singing, "sfx_sing");
        room.Scene.Create("Audience").Add<LookAtTheAudience>();
        room.Scene.Create("Band").Add<Band>(band =>
        {
            (band.disco, band.background) = (disco, "band_room");
            band.parts =
            [
                new() { place = keyboard, soundGroup = "band_keyboard" },
                new() { place = drums, soundGroup = "band_drums" },
                new() { place = guitar, soundGroup = "band_guitar" },
                new() { place = microphone, soundGroup = "song_kippo", who = Traits.Kippo },
                new() { place = microphone, soundGroup = "song_twirlo", who = Traits.Twirlo },
                new() { place = microphone, soundGroup = "song_driftwing", who = Traits.Driftwing },
            ];
        });

        PutIntoHands(set, guitar, drums, microphone);

        // Who would have to go round by the wall hops over it instead.
        MonoSnapPeg Add(SceneObject instrument, Trait whilePlaying, string notes, float hopsFrom = 0)
        {
            ComposablePeggedActivity seats = PlaySetHandling.AddSeats(instrument, whilePlaying, "Player");
            MonoSnapPeg place = seats.snapPegs[0];
            SceneObject ground = new("Ground", place.Transform, new Vector3(0, -place.Transform.LocalPosition.Y, hopsFrom));
            place.overrideApproachPos = ground.Transform;
            AddMagnets(place, instrument);
            seats.optionalGoToActorFilter = calledFilter;
            seats.CallOnTap(instrument);
            instrument.Add<AnswersTouch>(it => (it.soundGroup, it.effect, it.effectPlace) = (notes, Particles.Notes, new Vector3(0, 1.3f, -0.4f)));
            instrument.Add<PlaysSolo>(it => it.musician = place);
            ParticleSystem music = instrument.AddParticles("Music", new Vector3(0, 2.1f, 0.9f), Particles.MakeNotes);
            music.ratePerSecond = 1.6f;
            music.SceneObject.Add<PlaysWhileOccupied>(it => it.place = place);
            return place;
        }
    }

    /// <summary>Whoever plays takes what belongs to it.</summary>
    private static void PutIntoHands(BandRoomSet set, MonoSnapPeg guitar, MonoSnapPeg drums, MonoSnapPeg microphone)
    {
        // Across the belly, its neck to the player's left and a little up.
        set.Guitar.Find("Guitar")!.Add<TakenByMusician>(it =>
        {
            (it.musician, it.anchor, it.place) = (guitar, "spine", new Vector3(0.14f, 0.08f, 0.34f));
            it.turn = Rotations.FromEuler(0, 180, 0) * Rotations.FromEuler(0, 0, 16) * Quaternion.Inverse(Rotations.FromEuler(10, 0, 90));
        });
        set.Microphone.Find("Microphone")!.Add<TakenByMusician>(it =>
        {
            it.musician = microphone;
            it.anchor = "rightHand";
            it.place = new Vector3(0, 0, -0.1f);
            it.turn = Rotations.FromEuler(130, 0, 0) * Rotations.FromEuler(0, 180, 0);
        });
        foreach ((string stick, string hand) in (ReadOnlySpan<(string, string)>)[("Left stick", "leftHand"), ("Right stick", "rightHand")])
        {
            set.Drums.Find(stick)!.Add<TakenByMusician>(it => (it.musician, it.anchor, it.turn) = (drums, hand, Rotations.FromEuler(140, 0, 0)));
        }
    }

    /// <summary>The whole instrument is a place to put somebody down, whether the child thinks of its finger or of the feet below it.</summary>
    private static void AddMagnets(MonoSnapPeg place, SceneObject instrument)
    {
        float width = instrument.Get<MeshRenderer>()!.mesh!.Bounds.Size.X;
        Vector3 at = place.Transform.Position;
        place.normalizedSnapDistance = 0.075f;
        foreach (float side in (ReadOnlySpan<float>)[-width / 4, width / 4])
        {
            for (float height = at.Y; height > LowestFeet; height -= 0.75f)
            {
                Transform magnet = new SceneObject("Magnet", place.Transform).Transform;
                magnet.Position = new Vector3(instrument.Transform.Position.X + side, height, at.Z);
                place.snapMagnets.Add(magnet);
            }
        }
    }
}

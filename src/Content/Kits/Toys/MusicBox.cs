/*
 * Builds a boom box and hangs on it star particles, six coloured bars, a wash of colour and a
 * half-second beat. AddTo makes the particles before the BoomBox component, which takes them, and
 * adds the bars and the light after it, because both take that component. The beat also asks the
 * component whether it is active before the box bounces. InviteDancers is a separate step for a
 * box that AddTo has returned, since it looks up the BoomBox there.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Effects;
using Bravonauts.Everyday;
using Bravonauts.Handling;
using Bravonauts.Mixing;
using Bravonauts.TapToys;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Kits;

/// <summary>A boom box that a tap switches on and off. It bounces to its own music, and the play-set's music gives way to it.</summary>
public static class MusicBox
{
    /// <summary>Of its own music.</summary>
    private const float SecondsOfBeat = 0.5f;

    /// <summary>
    /// A single white pixel, so that the sprite itself brings no pattern or tint to the party
    /// light.
    /// </summary>
    private static readonly Sprite Plain = new(Dots.Picture("Plain", 1, 1, static _ => Color.White));

    /// <summary>They dance below its handle, one for each band of tones.</summary>
    private static readonly Model[] Bars =
        [.. ((Color[])[Bright.Sun, Bright.Lime, Bright.Teal, Bright.Sky, Bright.Pink, Bright.Tangerine])
            .Select(static color => new Model("Equalizer bar", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Block(new Vector3(0.12f, 0.1f, 0.06f), default, color, round: 0.01f);
    }))];

    public static SceneObject AddTo(Scene scene, Standing place)
    {
        SceneObject box = Instruments.BoomBox.AddTo(scene, place);
        SceneObject notes = new("Notes", box.Transform, new Vector3(0, 1.1f, 0));
        ParticleSystem stars = notes.Add<ParticleSystem>(made =>
        {
            // Only the material and the solid shape are borrowed from the shared stars; rate,
            // speed, size and colours are set here, so the shared effect stays as it is.
            ParticleSystem star = Particles.Stars.Get<ParticleSystem>()!;
            (made.SharedMaterial, made.solid, made.facesViewer) = (star.SharedMaterial, star.solid, true);
            made.loops = true;
            // The player gets this system as its musicNotes, so the stars must not begin by
            // themselves when the box appears.
            made.playsOnEnable = false;
            made.ratePerSecond = 5;
            made.towards = Vector3.UnitY;
            made.lifetime = 1.4f;
            made.speed = (0.8f, 1.4f);
            made.size = (0.2f, 0.35f);
            made.spread = (0, 35);
            made.startColors = new Gradient(Bright.Sun, Bright.Pink);
        });
        BoomBox player = box.Add<BoomBox>(made =>
        {
            (made.music, made.musicNotes, made.deactivateAfterSeconds) = ("mus_ghettoBlaster", stars, 30);
            (made.lowerMusicCustomEvent, made.raiseMusicCustomEvent) = ("lower_background_music", "raise_background_music");
        });
        AddEqualizer(box, player);
        AddPartyLight(box, player);
        box.Add<PunchTransform>(made => (made.type, made.randomise, made.punchValue) = (PunchType.Scale, false, new Vector3(0.08f, -0.12f, 0)));
        // The timer repeats whether music plays or not. The check of IsActive at each beat is what
        // keeps a silent box still.
        TimedEvent beats = box.Add<TimedEvent>(beat =>
        {
            (beat.repeating, beat.timerValue) = (true, SecondsOfBeat);
            beat.onTimerComplete.Call(player, it =>
            {
                if (it.IsActive.Value)
                {
                    it.Get<PunchTransform>()!.Punch();
                }
            });
        });
        // Each tap starts the count afresh, so the first bounce comes half a second after the tap
        // and not somewhere within a beat that was already running.
        box.Add<OnTapEvent>(tap => tap.tapEvent.Call(beats, it => it.RestartTimer()));
        box.MakeTouchable();
        box.Add<AnswersTouch>(it => it.soundGroup = "sfx_Zbv_byo_ui_button_on");
        return box;
    }

    /// <summary>The whole picture gets a breath of changing colours.</summary>
    private static void AddPartyLight(SceneObject box, BoomBox player)
    {
        SceneObject light = new("Party light", box.Transform);
        light.Add<SpriteRenderer>(it => it.sprite = Plain);
        light.Add<FillsPicture>();
        light.Add<PartyEffect>(it => (it.boomBox, it.maxOpacity) = (player, 0.16f));
    }

    private static void AddEqualizer(SceneObject box, BoomBox player)
    {
        SceneObject equalizer = new("Equalizer", box.Transform, new Vector3(0, 0.81f, 0));
        // The name is read from the player here, once, so the player must have its music before
        // this method is called.
        AudioAnalyzer ear = equalizer.Add<AudioAnalyzer>(it => it.soundGroupName = player.music);
        for (int i = 0; i < Bars.Length; i++)
        {
            // Centres the row on the handle's middle: with six bars the offsets run from -2.5 to
            // 2.5, so x goes from -0.4 to 0.4. Steps of 0.16 leave gaps of 0.04 between bars 0.12
            // wide.
            SceneObject bar = Bars[i].Make(equalizer.Transform, new Vector3((i - (Bars.Length - 1) / 2f) * 0.16f, 0, 0));
            bar.Add<AudioAnalyzerEqualizerBand>(it => (it.spectrum, it.band, it.heightFactor) = (ear, i, 3));
        }

        box.Add<AudioEqualizerBoombox>(it => (it.boombox, it.equalizer) = (player, equalizer));
    }

    /// <summary>Lets all friends around dance while it plays.</summary>
    public static void InviteDancers(SceneObject box)
    {
        SceneObject friends = new("Dancers", box.Transform);
        friends.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Humanoid, Traits.Idle]);
        // The same object is both the holder of this activity and its source of actors, so the
        // TraitBasedActorSource above has to sit on it.
        friends.Add<SimpleDanceActivity>(it => (it.boombox, it.actorSource, it.timeBetweenDances) = (box.Get<BoomBox>(), friends, 4));
    }
}

/*
 * Builds the record player: a mixer with three looping songs and three properties, and the things
 * that change them. AddTo makes the mixer first, because sliders, buttons and record are each
 * handed it. The tempo slider sets the speed, the tone slider sets both tone limits, and the
 * buttons drive a cycler over the songs. The record works on the speed too, but through the Hands
 * channel. The caller gets back the mixer, the record and the buttons, to hang heroes, lights and
 * calls on them.
 */
using Bravonauts.Mixing;
using Bravonauts.Sounds;

namespace Bravonauts.Places.PartyTower;

/// <summary>The record with all that bends its music: two sliders, two buttons for other songs, and the record itself.</summary>
internal sealed class RecordPlayer
{
    /// <summary>1 is as recorded, below 0 it turns back.</summary>
    public static readonly MixerPropertyId Speed = new() { Name = "Speed of the record" };

    /// <summary>A finger on the record.</summary>
    public static readonly MixerModifierChannelId Hands = new() { Name = "Hands on the record" };

    private static readonly MixerPropertyId LowestTone = new() { Name = "Lowest tone" };
    private static readonly MixerPropertyId HighestTone = new() { Name = "Highest tone" };

    private static readonly string[] Songs = ["mus_phpt_record_keys", "mus_phpt_record_bass", "mus_phpt_record_strings"];

    public required SceneObject Mixer { get; init; }

    public required SceneObject Record { get; init; }

    /// <summary>
    /// The button for the last song comes first, then the one for the next; TurntableScene lets
    /// them call in this order.
    /// </summary>
    public required IReadOnlyList<SceneObject> Buttons { get; init; }

    public static RecordPlayer AddTo(Scene scene, Camera camera)
    {
        SceneObject mixer = scene.Create("Mixer");
        // Mixer and cycler get this same list, so both work on the same sources.
        List<AudioSource> songs = [.. Songs.Select(name => AddSong(scene, name))];
        mixer.Add<MixerController>(it =>
        {
            it.audioSources = songs;
            it.propertyData =
            [
                new()
                {
                    // The base value stays between 0.5 and 1.5, so a stop or a backward turn can't
                    // come from it. Those come through the Hands channel, where StopsWhenHeld puts
                    // its brake and the turntable effector works between -2 and 2. When the brake
                    // lets go, it glides to the base value before it is removed.
                    id = Speed,
                    initialValue = 1,
                    minBaseValue = 0.5f,
                    maxBaseValue = 1.5f,
                    channelMappings = [new() { channelId = Hands, channelGetter = new OverrideModifierChannelGetter() }],
                },
                new() { id = LowestTone, maxBaseValue = 1500 },
                new() { id = HighestTone, initialValue = 16000, minBaseValue = 250, maxBaseValue = 16000 },
            ];
            it.propertyMappings =
            [
                new() { propertyId = Speed, exposedParameterName = "record_speed" },
                new() { propertyId = LowestTone, exposedParameterName = "record_lowest_tone" },
                new() { propertyId = HighestTone, exposedParameterName = "record_highest_tone" },
            ];
        });
        mixer.Add<PlayMixerControllerOnSceneStart>(it => it.mixerControllerObject = mixer);

        SceneObject tempo = AddSlider(scene, camera, TurntableSet.SliderPlaces[0], startsAt: 0.5f);
        // The middle of this range is 1, which matches the slider's start at 0.5 and the
        // property's initial value. Change one of the three and the song jumps at the start or the
        // knob lies.
        LetSet(Speed, 0.5f, 1.5f, tempo);
        SliderFriend.AddTo(tempo, SliderFriend.Snail, "sfx_phpt_snail", SliderFriend.Hare, "sfx_phpt_hare");

        // One slider for both: from the middle on it takes away low tones, and below the middle high ones.
        SceneObject tone = AddSlider(scene, camera, TurntableSet.SliderPlaces[1], startsAt: 0.5f);
        // The middle of this range is 0 and its far end 1500. The lower half lies below 0, where
        // there are no low tones to take away.
        LetSet(LowestTone, -1500, 1500, tone);
        // The middle is (250 + 31750) / 2 = 16000, the property's maximum and initial value. So
        // the upper half asks for more than the property allows, and only the lower half, down to
        // 250, is heard.
        LetSet(HighestTone, 250, 31750, tone);
        // The elephant belongs at the low end, where the high tones go and the deep ones stay; the
        // mouse has the other.
        SliderFriend.AddTo(tone, SliderFriend.Elephant, "sfx_phpt_elephant", SliderFriend.Mouse, "sfx_phpt_mouse");

        SceneObject previous = AddButton(scene, TurntableSet.Button("Button for the last song", TowerLook.Pink, way: -1),
            new Vector3(4.95f, TurntableSet.DeckHeight, -1.7f));
        SceneObject next = AddButton(scene, TurntableSet.Button("Button for the next song", TowerLook.Cyan, way: 1),
            new Vector3(6.75f, TurntableSet.DeckHeight, -1.7f));
        mixer.Add<AudioSourceClipCycler>(it =>
        {
            it.audioSources = songs;
            it.mixerControllerObject = mixer;
            it.prevTriggerObject = previous;
            it.nextTriggerObject = next;
        });
        return new RecordPlayer { Mixer = mixer, Record = AddRecord(scene, mixer), Buttons = [previous, next] };

        // Adds one effector for one property, so a slider can carry several, as the tone slider
        // does.
        void LetSet(MixerPropertyId property, float low, float high, SceneObject slider) => slider.Add<SliderMixerPropertyEffector>(it =>
        {
            it.propertyId = property;
            it.minValue = low;
            it.maxValue = high;
            it.sliderViewObject = slider;
            it.mixerControllerObject = mixer;
        });
    }

    private static SceneObject AddRecord(Scene scene, SceneObject mixer)
    {
        SceneObject record = TurntableSet.Record.AddTo(scene, TurntableSet.RecordPlace);
        // Two square boxes, one turned by 45 degrees, stand in for the round record. With a side
        // of 1.6 radii their points reach about 1.13 radii from the middle, and the notches
        // between them lie at about 0.87.
        const float side = TurntableSet.RecordRadius * 1.6f;
        record.AddTouchBox(default, new Vector3(side, 0.1f, side));
        TouchInputComponent touch = record.AddTouchBox(default, new Vector3(side, 0.1f, side), new Vector3(0, 45, 0));
        record.Add<WorldTurntableView>(it => (it.touchInputComponent, it.rotationAxis) = (touch, RotationAxis.Y));
        record.Add<TurntableMixerPropertyEffector>(it =>
        {
            (it.propertyId, it.modifierChannelId) = (Speed, Hands);
            (it.mixerControllerObject, it.turntableViewObject) = (mixer, record);

            // So that finger and music agree, there and back.
            (it.minValue, it.maxValue, it.valueScalar) = (-2, 2, 1);
        });
        record.Add<TurntableMixerPropertyBasedRotator>(it =>
        {
            (it.rotationAxis, it.recordTransform, it.propertyId) = (RotationAxis.Y, record.Transform, Speed);
            (it.turnTableViewObject, it.mixerControllerObject) = (record, mixer);
        });
        // Gets the same touch and the same channel as the turning of the record, so that resting
        // and turning fingers act on one speed in one place.
        record.Add<StopsWhenHeld>(it =>
        {
            it.record = touch;
            it.mixer = mixer;
            it.speed = Speed;
            it.hands = Hands;
        });
        record.Add<RecordSounds>();
        return record;
    }

    /// <summary>
    /// The name serves as object name and as sound group. The group must exist and have a
    /// variation, or building the scene fails here; of its variations the first is taken.
    /// </summary>
    private static AudioSource AddSong(Scene scene, string name) => scene.Create(name).Add<AudioSource>(song =>
    {
        // Only a source of its own can run backwards for as long as a finger likes.
        song.clip = scene.Stage.Get<SoundSystem>().FindGroup(name)!.Variations[0].Clip;
        (song.group, song.loop, song.playOnWake) = (name, true, true);
    });

    private static SceneObject AddSlider(Scene scene, Camera camera, float x, float startsAt)
    {
        SceneObject slider = scene.Create("Slider", new Vector3(x, TurntableSet.DeckHeight, 0.3f));
        // The box reaches 0.4 past each end of the track, so that a finger can set the outermost
        // values with ease.
        TouchInputComponent grooveTouch = slider.AddTouchBox(default, new Vector3(1.3f, 0.6f, (TurntableSet.HalfTrack + 0.4f) * 2));
        // Fetched before the knob is made: until then the groove's box is the one collider here,
        // and the search can't come back with the knob's.
        Collider groove = slider.GetInChildren<Collider>()!;
        SceneObject knob = TurntableSet.Knob.Make(slider.Transform);
        TouchInputComponent knobTouch = knob.AddTouchBox(new Vector3(0, 0.35f, 0), new Vector3(1.35f, 0.8f, 1.1f));
        knob.Add<AnswersTouch>(it => it.soundGroup = "sfx_phpt_slider");
        slider.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_phpt_slider", Vector3.Zero));
        return slider.Add<WorldSliderView>(it =>
        {
            (it.minLocalPosition, it.maxLocalPosition, it.startingTValue) =
                (new Vector3(0, 0, -TurntableSet.HalfTrack), new Vector3(0, 0, TurntableSet.HalfTrack), startsAt);
            (it.knobTransform, it.knobTouchInputComponent) = (knob.Transform, knobTouch);
            (it.grooveTouchInputComponent, it.grooveCollider, it.mainCamera) = (grooveTouch, groove, camera);
        }).SceneObject;
    }

    private static SceneObject AddButton(Scene scene, Model look, Vector3 place)
    {
        const float scale = 0.84f;
        TurntableSet.ButtonRing.AddTo(scene, place, scale: scale);
        SceneObject button = scene.Create(look.Name, place);

        // The arrow looks straighter so from where the child sees it.
        SceneObject view = look.Make(button.Transform, turn: 12, scale: scale);
        // The box belongs to the button and not to its view. TurntableButton moves the view alone,
        // so the touch area stays in place while the button goes down.
        TouchInputComponent touch = button.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(1.9f, 0.5f, 1.9f));
        button.Add<TurntableButton>(it =>
        {
            (it.buttonViewTransform, it.buttonTouchInputComponent) = (view.Transform, touch);
            it.promptSoundData = new SoundData("sfx_Zbv_bulka_prompt", button.Transform, false, 0);
        });
        touch.SceneObject.Add<AnswersTouch>(it =>
            (it.soundGroup, it.effect, it.effectPlace) = ("sfx_phpt_button", Particles.Notes, new Vector3(0, 0.8f, 0)));
        return button;
    }
}

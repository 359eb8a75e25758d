/*
 * Builds two separate record players side by side on one canvas. AddToy wires pointer events
 * straight to a MixItUpMixerController that plays the song itself. AddMixer puts a second
 * AudioSource behind a MixerController: the turntable and slider effectors write into its
 * properties, and the adapters carry those properties on to the sound's pitch and high-pass
 * filter. The static ids tie these parts together, so an effector and its adapter must name the
 * same one.
 */
using Bravonauts.Mixing;
using R3;

namespace Gallery;

/// <summary>
/// Two records on a canvas. The left one is a toy complete in itself; the right one bends a single song through a mixer, together with the
/// slider below it.
/// </summary>
internal static class MixingDesk
{
    public const string Name = "MixingDesk";

    private const string Song = "mus_ghettoBlaster";
    private const float RecordSize = 560;

    private static readonly MixerPropertyId Speed = new() { Name = "Speed" };
    private static readonly MixerPropertyId LowestTone = new() { Name = "Lowest tone" };
    private static readonly MixerModifierChannelId Hand = new() { Name = "Hand" };

    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        PlaySetCamera.AddTo(scene, new Vector3(0, 3.3f, -14), pitch: 4);
        Canvas canvas = scene.Create("Desk").AddCanvas();
        canvas.AddElement<Image>("Table", new Vector2(4000, 2000), author: static it => it.color = Bright.Honey);
        AddToy(canvas);
        AddMixer(scene, canvas);
    }

    /// <summary>
    /// Draws the record from its middle outwards, after at * 2 - 1 has moved the origin there.
    /// Beyond radius 0.98 it is clear, down to 0.36 it is dark with about eight lighter rings, and
    /// inside that lies the label. The white stripe on the label's upper half breaks the symmetry;
    /// without it nobody could see the record turn. At (0, 0.2) the dot is white, at (0, -0.2) it
    /// has the label's colour.
    /// </summary>
    private static Image AddRecord(Component parent, Vector2 place, Color label) =>
        parent.AddElement<Image>("Record", new Vector2(RecordSize), place,
            it => it.sprite = new Sprite(Dots.Picture("Record", 512, 512, at =>
    {
        at = at * 2 - Vector2.One;
        float radius = at.Length();
        return radius > 0.98f ? Color.Clear
            : radius > 0.36f ? Color.Lerp(Bright.Ink, Calm.Dusk, MathF.Sin(radius * 80) > 0.7f ? 0.6f : 0)
            : at.Y > 0 && MathF.Abs(at.X) < 0.06f ? Bright.White : label;
    })));

    private static void AddToy(Canvas canvas)
    {
        Image record = AddRecord(canvas, new Vector2(-480, 120), Bright.Pink);
        Image hand = canvas.AddElement<Image>("Hand", new Vector2(90, 200), new Vector2(-480, -560), static it => it.color = Bright.Toffee);
        Image button = canvas.AddElement<Image>("Play button", new Vector2(150), new Vector2(-480, -330), static it => it.color = Bright.Teal);
        // The button's look comes before the controller, which takes it as its playButton.
        MixItUpPlayButton look = button.SceneObject.Add<MixItUpPlayButton>(it =>
        {
            it.playImage = button.AddElement<Image>("Play", new Vector2(60), author: static sign => sign.color = Bright.White).SceneObject;
            it.pauseImage = button.AddElement<Image>("Pause", new Vector2(24, 60), author: static sign => sign.color = Bright.White).SceneObject;
        });
        MixItUpMixerController toy = canvas.SceneObject.Add<MixItUpMixerController>(it =>
        {
            (it.playButton, it.recordTransform, it.rightHandTransform) = (look, record.Transform, hand.Transform);
            (it.musicSource, it.musicVariations) = (it.SceneObject.Add<AudioSource>(), [Song]);
        });
        // The controller doesn't listen to the pointer itself here; these subscriptions feed it
        // and end together with it. Begin, dragging and end all come from the record, a click from
        // the button.
        record.SceneObject.When(PointerEvent.Down).Subscribe(_ => toy.HandleRecordDragBegin()).AddTo(toy);
        record.SceneObject.When(PointerEvent.Drag).Subscribe(toy.HandleRecordDragging).AddTo(toy);
        record.SceneObject.When(PointerEvent.Up).Subscribe(_ => toy.HandleRecordDragEnd()).AddTo(toy);
        button.SceneObject.When(PointerEvent.Click).Subscribe(_ => toy.HandlePlayButtonTapped()).AddTo(toy);
        // Repeats every 12 seconds, whether or not somebody is playing.
        Every.Seconds(12).Subscribe(_ => toy.InvitationToPlay()).AddTo(toy);
    }

    private static void AddMixer(Scene scene, Canvas canvas)
    {
        AudioSource song = scene.Create("Song").Add<AudioSource>(it =>
        {
            // The song must be known to the sound system with at least one variation, or building
            // the scene fails here.
            it.clip = scene.Stage.Get<SoundSystem>().FindGroup(Song)!.Variations[0].Clip;
            (it.bus, it.loop, it.playOnWake) = ("Music", true, true);
        });
        SceneObject mixer = scene.Create("Mixer");
        mixer.Add<MixerController>(it =>
        {
            it.audioSources = [song];
            // Speed has equal lower and upper base values, so its base stays at 1 and only the
            // Hand channel can bend it. LowestTone has no channel; its base itself moves, up to
            // 2000.
            it.propertyData =
            [
                new() { id = Speed, initialValue = 1, minBaseValue = 1, maxBaseValue = 1,
                    channelMappings = [new() { channelId = Hand, channelGetter = new OverrideModifierChannelGetter() }] },
                new() { id = LowestTone, maxBaseValue = 2000 },
            ];
        });
        mixer.Add<PlayMixerControllerOnSceneStart>(it => it.mixerControllerObject = mixer);
        // The adapters are the way out of the mixer: one listens to Speed, the other to LowestTone
        // and works on the song's own source.
        mixer.Add<PitchAdapter>(it => (it.mixerControllerObject, it.propertyId) = (mixer, Speed));
        mixer.Add<HighPassAdapter>(it => (it.mixerControllerObject, it.propertyId, it.audioHighPassFilter) = (mixer, LowestTone, song));

        Image record = AddRecord(canvas, new Vector2(480, 120), Bright.Sky);
        SceneObject turntable = record.SceneObject;
        turntable.Add<CanvasTurntableView>(it => it.turntableGraphic = record);
        // Turning the record writes to the Hand channel of Speed, not to its base. The floor of
        // -1.5 lies below zero, so a backward turn can take the value negative.
        turntable.Add<TurntableMixerPropertyEffector>(it =>
        {
            it.propertyId = Speed;
            it.modifierChannelId = Hand;
            it.mixerControllerObject = mixer;
            it.turntableViewObject = turntable;
            (it.minValue, it.valueScalar) = (-1.5f, 1);
        });
        // Reads Speed back from the mixer to turn the picture, so the record follows what is heard
        // as well as the hand.
        turntable.Add<TurntableMixerPropertyBasedRotator>(it =>
        {
            it.recordTransform = record.Transform;
            it.propertyId = Speed;
            it.turnTableViewObject = turntable;
            it.mixerControllerObject = mixer;
        });

        Image groove = canvas.AddElement<Image>("Groove", new Vector2(RecordSize, 60), new Vector2(480, -330), static it => it.color = Bright.Ink);
        Image knob = groove.AddElement<Image>("Knob", new Vector2(70, 110), author: static it => it.color = Bright.Sun);
        // The knob is a child of the groove and has to exist before the slider that takes it as
        // its handle.
        Slider slider = groove.SceneObject.Add<Slider>(it => it.handle = knob.Get<UIRect>());
        groove.SceneObject.Add<CanvasSliderView>(it => it.slider = slider);
        // The range of 0 to 2000 matches the upper base value of LowestTone above; change both
        // together.
        groove.SceneObject.Add<SliderMixerPropertyEffector>(it =>
        {
            it.propertyId = LowestTone;
            it.minValue = 0;
            it.maxValue = 2000;
            it.sliderViewObject = groove.SceneObject;
            it.mixerControllerObject = mixer;
        });
    }
}

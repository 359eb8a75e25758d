/*
 * Puts the whole turntable place together: set, camera, record player, heroes, dance floor, light
 * bars and the calls of the buttons. Build runs once from top to bottom, and its order matters:
 * the camera is needed by the sliders, and the RecordPlayer by what comes after it. Its mixer and
 * speed property tie the parts together, as heroes, voices, guests and bars each get the mixer.
 * The helpers add components and wire them; what moves later happens in those components.
 */
using Bravonauts.Areas;
using Bravonauts.InView;
using Bravonauts.Mixing;

namespace Bravonauts.Places.PartyTower;

/// <summary>A record so big that heroes run on it, while the child bends its music.</summary>
public static class TurntableScene
{
    private const float Pitch = 29;
    private const float FieldOfView = 32;

    private static readonly Vector3 Eye = new(0, 9.6f, -14.6f);

    /// <summary>
    /// The link between floor and lights: DanceFloorMusicPlayer and LightShowController must be
    /// given this same object, or the show won't hear of the dancers.
    /// </summary>
    private static readonly SceneEvent SomebodyDances = new() { Name = "Somebody dances on the floor" };

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        SceneObject floor = TurntableSet.AddTo(scene);
        Camera camera = PlaySetCamera.AddTo(scene, Eye, Pitch, fieldOfView: FieldOfView).GetInChildren<Camera>()!;
        PlaySetPaths.AddTo(scene, isWide: true);
        PlaySetHandling.MarkTouches(services, [floor]);
        services.AddSky(TurntableSet.Back + 1);

        RecordPlayer player = RecordPlayer.AddTo(scene, camera);
        Flamingo.AddTo(scene, new Vector3(5.6f, TurntableSet.DeckHeight, 3.9f));
        // The speakers are built first, as an argument, because the heroes also listen to touches
        // on them.
        AddHeroes(scene, player, AddSpeakers(scene));
        AddDanceFloor(scene, player);
        AddBars(scene, player);
        StrawUp.AddTo(scene, new Vector3(-9.7f, 0, 8.6f));
        AddCalls(scene, player.Buttons);
        scene.PlayMusic("play_phpt_dance_beat");
    }

    /// <summary>One button after the other.</summary>
    private static void AddCalls(Scene scene, IReadOnlyList<SceneObject> buttons)
    {
        // With two buttons the delays are 12 and 24 seconds and the interval is 24 for both, so
        // the calls take turns, 12 seconds apart. The interval grows with the number of buttons to
        // keep it so.
        const float pause = 12;
        for (int i = 0; i < buttons.Count; i++)
        {
            SceneObject button = buttons[i];
            scene.Create("Call of a button").Add<VisibleToCameraWobblePrompt>(it =>
            {
                (it.objOnScreenPoint, it.autoStart) = (button.Transform, true);
                (it.wobbleIntervalDelay, it.wobbleInterval) = ((i + 1) * pause, buttons.Count * pause);
                // Prompt makes the button wobble and play its prompt sound; it does not count as a
                // press.
                it.onInvitationToPlayStart.Call(button.Get<TurntableButton>()!, static it => it.Prompt());
            });
        }
    }

    private static void AddHeroes(Scene scene, RecordPlayer player, List<TouchInputComponent> speakers)
    {
        TouchInputComponent record = player.Record.Get<TouchInputComponent>()!;
        // The order counts: GrowlsWithRecord matches these heroes by index with the calls below.
        List<MonoActor> heroes =
            [AddRunner(scene, Heroes.Pintor, hour: 6.7f, radius: 2.7f), AddRunner(scene, Heroes.Hummera, hour: 8.4f, radius: 2.75f)];
        scene.Create("Heroes on the record").Add<HeroesOnTurntableActivity>(it =>
        {
            it.actors = heroes;
            it.mixerControllerObject = player.Mixer;
            it.propertyId = RecordPlayer.Speed;
            it.propertyToSpeedMultiplier = 3.4f;
            it.additionalTouchInputs = speakers;
        });
        scene.Create("Voices on the record").Add<GrowlsWithRecord>(it =>
        {
            (it.singers, it.calls) = (heroes, ["vo_Zbv_pintor_long_way_down", "vo_Zbv_hummera_long_way_down"]);
            (it.record, it.mixer, it.speed) = (record, player.Mixer, RecordPlayer.Speed);
        });
    }

    /// <summary>Runs against the record's turning.</summary>
    /// <param name="hour">Where, as if the record were the face of a clock.</param>
    private static MonoActor AddRunner(Scene scene, Figure figure, float hour, float radius)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * hour / 12);
        MonoActor runner = scene.AddGuest(figure, 0, 0);
        // Hour 12 lies at positive Z and hour 3 at positive X. Hour 6.7 is 201 degrees, which at a
        // radius of 2.7 gives about (-0.97, 0, -2.52) from the record's middle. The look is the
        // tangent against the clock: whoever stands at 3 looks towards 12.
        runner.Transform.SetPositionAndRotation(TurntableSet.RecordPlace + new Vector3(sine, 0, cosine) * radius,
            Rotations.Look(new Vector3(-cosine, 0, sine)));
        return runner;
    }

    private static void AddDanceFloor(Scene scene, RecordPlayer player)
    {
        // The larger of the two distances makes the shape a square. The value is 0 at 0.95 and
        // reaches 1 at 0.9, which gives a thin soft edge. With 128 pixels spread over TileSize,
        // the sprite is just as wide as a tile.
        var square = new Sprite(Dots.Stencil("Dance tile", 128,
            static place => (0.95f - MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y))) * 20), pixelsPerUnit: 128 / TurntableSet.TileSize);
        SceneObject floor = scene.Create("Dance floor");
        List<SpriteRenderer> panels = [];
        for (int i = 0; i < TurntableSet.TileColumns * TurntableSet.TileRows; i++)
        {
            SceneObject tile = new("Tile", floor.Transform, TurntableSet.TilePlace(i));
            SceneObject panel = new("Panel", tile.Transform);
            // Lays the upright sprite flat. The turn is on a child, so that the tile itself keeps
            // its axes for what WinkingTile does with it.
            panel.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
            panels.Add(panel.Add<SpriteRenderer>(it => it.sprite = square));
            // Gives the sounds 1, 3, 5 and then 1 again, so tiles that follow each other in number
            // sound different.
            WinkingTile.AddTo(tile, $"sfx_phpt_tile_{i * 2 % 6 + 1}");
        }

        floor.Add<DanceFloorLightPool>(it => it.floorPanel = panels);
        // Comes after the light pool, which it looks up on the same floor.
        floor.Add<DanceFloorFlashing>(it =>
        {
            (it.danceFloorLightPool, it.offColor, it.discoColors) = (floor.Get<DanceFloorLightPool>(), TowerLook.Violet, [.. TowerLook.Lamps]);
            it.flashInterval = 0.5f;
        });
        floor.Add<LightShowSimpleSequence>(it => it.lightShowGroups = [new() { lightShowObjs = [floor] }]);
        floor.Add<LightShowController>(it => (it.flashableSequenceObj, it.flashEvent) = (floor, SomebodyDances));

        // Halfway between the first and the last tile, which is the floor's middle as long as
        // TilePlace puts them at opposite corners.
        Vector3 middle = (TurntableSet.TilePlace(0) + TurntableSet.TilePlace(panels.Count - 1)) / 2;
        SceneObject area = scene.Create("On the dance floor", middle);
        // The box stands 3 high over the floor; on this layer it doesn't catch the touches meant
        // for tiles and guests inside it.
        area.Layer = Layers.IgnoreRays;
        area.Add<MonoArea>(it => it.areaCollider = area.Add<BoxCollider>(box =>
            (box.Size, box.IsTrigger) =
                (new Vector3(TurntableSet.TileColumns * TurntableSet.TileSize, 3, TurntableSet.TileRows * TurntableSet.TileSize), true)));
        area.Add<DanceFloorMusicPlayer>(it =>
        {
            (it.danceFloorAreaObj, it.activeSceneEvent) = (area, SomebodyDances);
            (it.startMusicCE, it.stopMusicCE) = ("start_phpt_dance_beat", "stop_phpt_dance_beat");
            (it.fadeUpMusicCE, it.fadeDownMusicCE) = ("fade_up_phpt_dance_beat", "fade_down_phpt_dance_beat");
        });
        AddGuests(scene, player);
    }

    private static void AddGuests(Scene scene, RecordPlayer player)
    {
        var people = new Passersby(34);
        // Half the floor's width and 0.45 of a tile more, so that guests placed by it wait beside
        // the tiles.
        float edge = (TurntableSet.TileColumns + 0.9f) / 2 * TurntableSet.TileSize;
        (float X, float Z)[] places = [(-edge - 0.3f, 8.2f), (-edge + 0.1f, 10.5f), (edge + 3.2f, 9.2f), (edge + 0.4f, 11)];
        List<MonoActor> guests = [.. places.Select(place => scene.AddFigure(Guest(people.Next()), place.X, place.Z))];
        scene.Create("Guests", TurntableSet.TilePlace(9)).Add<FloorGuests>(it =>
        {
            (it.guests, it.mixer, it.speed) = (guests, player.Mixer, RecordPlayer.Speed);
            // FloorGuests pairs guests and spots by index, so a new guest above needs a tile
            // number here, or its start fails.
            it.spots = [.. ((int[])[1, 9, 5, 18]).Select(TurntableSet.TilePlace)];
        }).SceneObject.OfferToBored();

        // Makes a copy with one more trait; the figure it comes from keeps its own.
        static Figure Guest(Figure somebody) => somebody with { Traits = [.. somebody.Traits, Traits.Resident] };
    }

    /// <summary>Their skins jump with the bass.</summary>
    /// <returns>What a finger touches of them.</returns>
    private static List<TouchInputComponent> AddSpeakers(Scene scene)
    {
        List<TouchInputComponent> touches = [];
        scene.Create("Ear of the speakers").Add<AudioSpectrum>();
        foreach (float side in (float[])[-1, 1])
        {
            SceneObject tower = Instruments.SpeakerTower.AddTo(scene, new Vector3(side * 7.3f, 0, 12.5f), side * 10, 1.75f);
            tower.AnswerTouch("sfx_phpt_speaker", Particles.Notes, new Vector3(0, 1.4f, -0.6f));

            // Guests rest before them, and there is always the other one.
            tower.Add<MayBeHidden>();
            foreach (string skin in (string[])["Lower speaker", "Upper speaker"])
            {
                // Found by name: if the speaker model's parts are renamed, this fails while the
                // scene is built.
                tower.Find(skin)!.Add<AudioSyncScale>(it =>
                {
                    it.bias = 0.35f;
                    it.timeStep = 0.24f;
                    it.timeToBeat = 0.05f;
                    it.restSmoothTime = 7;
                    (it.beatScale, it.restScale) = (new Vector3(1.16f, 1.16f, 1.8f), Vector3.One);
                });
            }

            touches.Add(tower.Get<TouchInputComponent>()!);
        }

        return touches;
    }

    /// <summary>At the wall, the low tones in the middle.</summary>
    private static void AddBars(Scene scene, RecordPlayer player)
    {
        // Listens to the mixer and not to a sound group, so the bars follow the record's songs as
        // the child bends them.
        AudioAnalyzer analyzer = player.Mixer.Add<AudioAnalyzer>(it =>
            (it.useSoundGroup, it.useMixerController, it.optionalMixerControllerObject) = (false, true, player.Mixer));
        Model[] looks = [.. TowerLook.Lamps.Select(TurntableSet.Bar)];
        for (int i = 0; i < 12; i++)
        {
            // Mirrors six bands over twelve bars: bars 0 to 5 show bands 5 to 0, and bars 6 to 11
            // show 0 to 5. The color goes by band, so both halves match.
            int band = i < 6 ? 5 - i : i - 6;
            // Subtracting 5.5 centers the row: the bars run from -5.39 to 5.39.
            SceneObject bar = looks[band % looks.Length].AddTo(scene, new Vector3((i - 5.5f) * 0.98f, 0, TurntableSet.Back - 0.3f));
            bar.Add<AudioAnalyzerEqualizerBand>(it => (it.spectrum, it.band, it.heightFactor) = (analyzer, band, 4.5f));
        }
    }
}

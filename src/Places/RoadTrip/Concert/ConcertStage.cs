using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The stage behind the hills, with all who play there. Each corner of the concert is in a folder of its own.</summary>
internal sealed class ConcertStage
{
    /// <summary>Far from the road, and from where nobody may walk beside it.</summary>
    public static readonly Vector3 Middle = new(-300, 0, 0);

    /// <summary>From where one sees the band alone, from the stage's middle.</summary>
    public static readonly Vector3 BandEye = new(-3, 4.2f, -9.2f);
    public const float BandPitch = 8;

    /// <summary>All find room before the stage. Who finds none runs to and fro before the strings.</summary>
    private const int Strangers = 12;

    private readonly List<MonoActor> actors = [];
    private readonly List<SceneObject> things = [];

    private ConcertStage(SceneObject concert) => Concert = concert;

    public SceneObject Concert { get; }

    public ConcertBossBattleManager Manager { get; private set; } = null!;

    /// <summary>What the camera sees: the band, the whole stage, and the game.</summary>
    public Transform BandView { get; private set; } = null!;

    public Transform StageView { get; private set; } = null!;

    public Transform GameView { get; private set; } = null!;

    /// <summary>Carries the view of the stage.</summary>
    public SceneObject Camera { get; private set; } = null!;

    /// <summary>All who take part.</summary>
    public IEnumerable<MonoActor> Actors => actors;

    /// <summary>Whoever and whatever plays along, and may leave the stage.</summary>
    public IEnumerable<SceneObject> Things => things;

    /// <param name="services">The object of <see cref="PlaySetServices"/>, with <see cref="TouchSounds"/>.</param>
    public static ConcertStage AddTo(Scene scene, SceneObject services)
    {
        HashSet<MonoActor> others = [.. scene.FindAll<MonoActor>(includeInactive: true)];
        SceneObject concert = scene.Create("Concert", Middle);
        var stage = new ConcertStage(concert)
        {
            BandView = View(concert, BandEye, BandPitch),
            StageView = View(concert, new Vector3(-0.4f, 4.5f, -10.2f), 7.5f),
            GameView = View(concert, new Vector3(-0.5f, 5, -9.2f), 9.2f),
        };
        ConcertSet.AddTo(concert);
        concert.Add<NavSurface>(static ground => (ground.reach, ground.settings.cellSize) = (30, 0.2f));
        ConcertLights.AddTo(concert);
        ConcertBossBattleManager manager = stage.Manager = concert.Add<ConcertBossBattleManager>();
        List<BandMember> band = HeroesBand.AddTo(concert, manager);
        MonoActor krakoll = AddActor(concert, Villains.Krakoll, 24, 2);
        ConcertBossBattleTapActivity game = AddGame(stage, krakoll);
        ConcertBossBattleRockOMeter meter = Audience.AddMeter(concert, manager, game);

        // The neighbours whom one has met on the road, and some more.
        IReadOnlyList<Figure> people =
            [People.Neighbour, People.Gardener, People.Pip, People.Baker, People.Tilla, People.Momo, .. new Passersby(21).Next(Strangers)];
        Audience.AddCrowd(stage, game, people);
        stage.Camera = AddCamera(concert);
        KrakollOnStage.AddTo(stage, krakoll, band, meter, people);
        stage.things.AddRange(scene.FindAll<MonoActor>(includeInactive: true).Where(actor => !others.Contains(actor))
            .Select(static actor => actor.SceneObject));
        stage.actors.AddRange(stage.things.Select(static thing => thing.Get<MonoActor>()!)
            .Where(static actor => actor.Get<TraitAdder>()!.traits.Contains(Traits.Humanoid)));
        ConcertToys.AddTo(stage, services);
        return stage;
    }

    /// <summary>Somebody whom the show takes in by itself.</summary>
    public static MonoActor AddActor(SceneObject concert, Figure figure, float x, float z, float turn = 180)
    {
        MonoActor actor = concert.Scene!.AddGuest(figure, Middle.X + x, Middle.Z + z);
        actor.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        actor.Get<TraitAdder>()!.traits.Add(Traits.Resident);
        return actor;
    }

    private static Transform View(SceneObject concert, Vector3 eye, float pitch)
    {
        Transform view = new SceneObject("View", concert.Transform, eye).Transform;
        view.LocalEulerAngles = new Vector3(pitch, 0, 0);
        return view;
    }

    private static SceneObject AddCamera(SceneObject concert)
    {
        SceneObject eye = new("Concert camera", concert.Transform);
        eye.Add<FittingCameraTarget>(target =>
            (target.priority, target.targets) = (20, [new() { aspectRatio = new Vector2(16, 9), targets = [eye.Transform] }]));
        return eye;
    }

    private static ConcertBossBattleTapActivity AddGame(ConcertStage stage, MonoActor krakoll)
    {
        Scene scene = stage.Concert.Scene!;
        AudioSource beat = new SceneObject("Beat", stage.Concert.Transform).Add<AudioSource>(it =>
        {
            it.group = "mus_concert_beat";
            it.clip = scene.Stage.Get<SoundSystem>().FindGroup(it.group)!.Variations[0].Clip;
            it.loop = true;
        });
        return new SceneObject("Game", stage.Concert.Transform).Add<ConcertBossBattleTapActivity>(game =>
        {
            (game.concertBossBattleManager, game.krakollActor) = (stage.Manager, krakoll);
            (game.initialInstrumentTrait, game.allInstrumentTraits) =
                (Traits.PlayingDrums, [Traits.PlayingDrums, Traits.PlayingGuitar, Traits.PlayingKeyboard]);
            (game.beatManager.bpm, game.beatManager.audioSource) = (120, beat);
            (game.mix.standardPlaylist, game.mix.rockstarPlaylist) = ("concert_song", "concert_song_rocks");
            (game.playPlaylistsCE, game.stopAllLoopsCE) = ("play_concert_playlists", "stop_concert_loops");
            (game.countInSG, game.laserSoundGroup) = ("mus_concert_count_in", "sfx_concert_music_blast");
            game.weightedIcons = [new() { item = 1, weight = 60 }, new() { item = 2, weight = 32 }, new() { item = 3, weight = 8 }];
            game.musicBlasts = [.. ((Vector3[])[new(-6.4f, 3.2f, 6), new(-3, 3, 4), new(0.4f, 3.2f, 5.4f)])
                .Select(place => KrakollOnStage.AddBlast(stage.Concert, place, Vector3.UnitX))];
            NoteStrings.AddTo(stage.Concert, game, scene.FindAll<Camera>(includeInactive: true)[0], stage.GameView);
        });
    }
}

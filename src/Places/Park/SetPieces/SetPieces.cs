/*
 * Puts the globe, the jigsaw billboard and the poster into the park scene. AddTo works in a needed
 * order: the billboard model is placed first, the jigsaw game is built upon it, and the game's
 * textures then become the pictures of the poster. AddPoster sets up the stand described by
 * PosterStand and joins touch, sound, invitation and flakes to it.
 */
using Bravonauts.Jigsaw;
using Bravonauts.Menus;
using Bravonauts.Older;

namespace Bravonauts.Places.Park;

/// <summary>What only stands there until a finger comes: the globe, a poster for all other places, and the billboard with the jigsaw.</summary>
internal static class SetPieces
{
    /// <summary>
    /// Smaller than the cream board of 2.2, so an edge of 0.1 stays visible on each side.
    /// </summary>
    private const float PosterSide = 2;

    private static readonly Model PosterStand = new("Poster stand", static make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Block(new Vector3(0.16f, 3.3f, 0.16f), new Vector3(side * 1.2f, 0, 0.06f), ParkLook.Teal, round: 0.05f);
            make.Ball(0.15f, new Vector3(side * 1.2f, 3.38f, 0.06f), Bright.Sun);
        }

        make.Block(new Vector3(2.3f, 0.16f, 0.2f), new Vector3(0, 3.1f, 0.06f), ParkLook.Teal, round: 0.05f);
        make.Block(new Vector3(2.2f, 2.2f, 0.08f), new Vector3(0, 0.82f, 0.1f), Bright.Cream, round: 0.03f);
        // The middle of the board: 0.82 + 2.2 / 2 = 1.92. Its front lies at 0.1 - 0.08 / 2 = 0.06,
        // so 0.03 holds the picture just before it and not inside.
        make.Spot("Poster", new Vector3(0, 1.92f, 0.03f));
        make.Obstacle(new Vector3(2.6f, 3.2f, 0.4f), default);
    });

    public static void AddTo(Scene scene, CacklorActivity raid)
    {
        ParkGlobe.AddTo(scene);
        SceneObject billboard = Content.Kits.JigsawBillboard.Model.AddTo(scene, new Vector3(ParkSet.Billboard + 0.6f, 0, 3.4f).Sized(1.25f));
        JigsawController game = JigsawGame.AddTo(scene, billboard, scene.FindAll<Camera>(includeInactive: true)[0]);
        (game.muteMainMusic, game.resumeMainMusic) = ("HushPark", "play_park_music");
        scene.Create("Interface").Add<UiStateMachine>();
        // The part is looked up by the index of the billboard's middle, so PartsOf and Middles
        // must keep the same order, and Billboard must be one of the Middles, or the index is -1.
        billboard.Add<JigsawBillboard>(it =>
            (it.billboardImage, it.jigsawCamTarget, it.cacklorActivity) =
                (billboard.Find("Pieces")!.Transform, PlaySet.PartsOf(scene)[Array.IndexOf(ParkSet.Middles, ParkSet.Billboard)], raid));
        AddPoster(scene, new Vector3(ParkSet.Globe - 4.3f, 0, 3.6f).Turned(6), game.textures);
    }

    private static void AddPoster(Scene scene, Standing place, List<Texture> pictures)
    {
        SceneObject stand = PosterStand.AddTo(scene, place);
        stand.MakeTouchable();
        stand.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_boing_small", new Vector3(0.03f, -0.06f, 0.03f)));
        SceneObject poster = stand.Find("Poster")!;
        SpriteRenderer picture = new SceneObject("Picture", poster.Transform).Add<SpriteRenderer>(it => it.size = new Vector2(PosterSide));
        InvitationToPlayHelper invitation = stand.Add<InvitationToPlayHelper>(it =>
            (it.touchInputComponent, it.visibilityRenderer, it.intervalRange) =
                (stand.Get<TouchInputComponent>(), stand.Get<Renderer>(), new Vector2(9, 15)));
        stand.Add<KippoHqPosterInteraction>(it =>
        {
            it.invitationHelper = invitation;
            it.posterRenderer = picture;
            it.posterScaler = poster.Transform;
            it.audioParent = stand.Transform;
            (it.posterImages, it.audioEvent) = ([.. pictures], "ParkPosterTap");
            it.particleSystem = stand.AddParticles("Flakes", new Vector3(0, 1.9f, -0.2f), static flakes =>
            {
                // Comes first, so that the settings below win wherever both touch the same one.
                Particles.MakeConfetti(flakes);
                (flakes.playsOnEnable, flakes.loops, flakes.bursts) = (false, false, [new ParticleBurst((14, 18))]);
                (flakes.towards, flakes.spread, flakes.speed) = (-Vector3.UnitZ, (0, 80), (2, 4));
            });
        });
    }
}

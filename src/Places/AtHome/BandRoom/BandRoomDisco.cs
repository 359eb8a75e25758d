/*
 * Builds the disco on objects of the set: boom box and ball get their touch answers and particles,
 * and four tiles get a peg to dance on. All of it is handed to one DanceActivity, whose object
 * also carries MayDance and KeepsDancing. BandRoomLights then adds to that same object, so it
 * comes after the activity. The activity is returned because the band needs it, too.
 */
namespace Bravonauts.Places.AtHome;

/// <summary>Boom box, disco ball and dance floor.</summary>
internal static class BandRoomDisco
{
    /// <summary>More than heroes, so that there is a choice. Each is in a column of its own: nobody hides another or the boom box.</summary>
    private static readonly int[] DancedOn = [1, 2, 4, 11];

    /// <summary>
    /// Tiles 1, 2, 4 and 11 lie in columns 1, 2, 0 and 3 (tile % 4) and in rows 0, 0, 1 and 2 (tile
    /// / 4).
    /// </summary>
    public static DanceActivity AddTo(BandRoom room)
    {
        BandRoomSet set = room.Set;
        set.BoomBox.AnswerTouch("sfx_Zbv_byo_ui_button_on");
        AddPullCord(set.DiscoBall);
        ParticleSystem notes = set.BoomBox.AddParticles("Music notes", new Vector3(0, 1, -0.1f), music =>
        {
            Particles.MakeNotes(music);
            music.ratePerSecond = 3;
        });
        ParticleSystem sparkles = set.DiscoBall.AddParticles("Sparkles", new Vector3(0, -1.26f, 0), sparks =>
        {
            sparks.SharedMaterial = EffectPictures.Twinkle;
            sparks.spread = (0, 180);
            sparks.radius = (0.75f, 1.15f);
            sparks.speed = (0.1f, 0.4f);
            sparks.lifetime = (0.3f, 0.7f);
            (sparks.ratePerSecond, sparks.size, sparks.addsLight) = (16, (0.2f, 0.5f), true);
            sparks.sizeOverLife = Curve.Through((0, 0), (0.3f, 1), (1, 0));
        });
        DanceActivity disco = room.Scene.Create("Disco").Add<DanceActivity>(disco =>
        {
            (disco.boombox, disco.discoBall) = (set.BoomBox, set.DiscoBall);
            // DanceActivity.OnWake looks here for its IActorFilter, so the filter has to sit on
            // the activity's own object.
            disco.traitBasedActorFilter = disco.SceneObject;
            (disco.musicNotes, disco.discoSparkles) = (notes, sparkles);
            disco.danceSpots = [.. DancedOn.Select(tile => new DanceSpot { snapPeg = AddSpot(set.DanceFloor[tile]) })];
        });
        disco.SceneObject.Add<MayDance>(who => who.disco = disco);
        disco.SceneObject.Add<KeepsDancing>(dancers => dancers.disco = disco);
        BandRoomLights.AddTo(room, disco);
        return disco;
    }

    /// <summary>The ball waits out of view, and only its cord hangs into the picture.</summary>
    private static void AddPullCord(SceneObject discoBall)
    {
        // The object's origin is the upper end of the rod; the ball itself hangs 1.26 below, where
        // the sparkles are centred as well.
        discoBall.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, -1.26f, 0), 0.8f));
        discoBall.AnswerTouch("sfx_disco_ball");
        SceneObject below = new("Below the ball", discoBall.Transform, new Vector3(0, -2, 0));
        // The cord's object is 2 below the origin: at 10 while the ball waits at 12, and at 4.5
        // when it is down at 6.5. Change these with BallUp and BallDown in DanceActivity.
        below.Add<PullCord>(it => (it.highest, it.lowest, it.length) = (10, 4.5f, 4));
    }

    private static MonoSnapPeg AddSpot(SceneObject tile)
    {
        Transform spot = Place("Dance spot", new Vector3(0, 0.05f, 0));
        spot.LocalEulerAngles = new Vector3(0, 180, 0);
        // Placed on the tile and not on the turned spot, so that -1 leads towards the camera.
        // FreeActor sets dancers down here.
        Transform beside = Place("Beside", new Vector3(0, 0, -1));
        return spot.SceneObject.Add<MonoSnapPeg>(peg => peg.unpegLocationForActors = beside);

        Transform Place(string name, Vector3 at) => new SceneObject(name, tile.Transform, at).Transform;
    }
}

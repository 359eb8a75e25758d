namespace Bravonauts.Places.AtHome;

/// <summary>
/// The room where the friends' band rehearses and everybody dances. All of it is in view at once.
/// Each corner of play is in a file of its own.
/// </summary>
public static class BandRoomScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => it.sceneName = scene.Name);
        BandRoomSet set = BandRoomSet.AddTo(scene);

        // The stage is no furniture. Out of the picture is what lies along the front of the side walls.
        SceneObject paths = PlaySetPaths.AddTo(scene, highest: 0.4f);
        paths.Close(new Vector3(-10.6f, 0, -5), new Vector3(10, 2, 10));
        paths.Close(new Vector3(10.6f, 0, -5), new Vector3(10, 2, 10));
        PlaySetViews.AddToRoom(scene, new Vector3(0, 3.6f, -14), pitch: 5, fieldOfView: 28);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(BandRoomSet.Width - 1, 1, 1.6f)));
        set.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        PlaySetHandling.AddWalks(services, set.Floor, set.Stage);

        BandRoom room = new(scene, services, set);

        // They leave the stage in sight.
        scene.AddFigure(Heroes.Kippo, -1.95f, -2.3f);
        scene.AddFigure(Heroes.Twirlo, -0.4f, -2.4f);
        MonoActor listener = scene.AddFigure(Heroes.Driftwing, 3.6f, -2.4f);
        DanceActivity disco = BandRoomDisco.AddTo(room);
        BandRoomInstruments.AddTo(room, disco);
        BandRoomComforts.AddTo(room);
        set.BeanBags[0].Get<ComposablePeggedActivity>()!.optionalInitialActor = listener;
        BandRoomThingsToTouch.AddTo(room);

        // The boom box calls by itself.
        InvitesInTurn.AddTo(scene, set.Drums, set.Keyboard, set.Guitar);

        // The curtains, too: a child points at them, not at the arch around them.
        set.WayOut.AddTouchBox(new Vector3(0, 1.2f, 0.3f), new Vector3(1.7f, 2.4f, 0.1f));
        scene.AddDoors(CurtainCloth.Kippo, TransitionViewType.KippoCurtains, (set.WayOut, SceneName.KippoladAtHome_outdoor));
        scene.PlayMusic("play_KAH_indoor_music");
    }
}

/// <summary>What the corners of the band room are built from.</summary>
internal sealed record BandRoom(Scene Scene, SceneObject Services, BandRoomSet Set);

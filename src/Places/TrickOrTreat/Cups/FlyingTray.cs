/*
 * Builds a tray that hovers until the trigger FlyAway is set, then reels about and flies off for
 * good. The board stays where it was placed and carries the Animator; the clips move only its
 * child, the tray, and the stand with its peg goes along as a child of the tray. All boards share
 * one controller, made once by MakeFlight.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Cacklor's hover board: a tea tray. Once he has lost, it doesn't wait for him to agree.</summary>
internal static class FlyingTray
{
    private static readonly AnimatorController Flight = MakeFlight();

    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        SceneObject board = scene.Create("Hover board", place);
        // The clips find this object by its name, so the name has to be the same as in their Bone
        // calls.
        SceneObject tray = new("Tray", board.Transform);
        CupParts.Tray.Make(tray.Transform);
        SceneObject stand = new("Stand", tray.Transform, new Vector3(0, 0.09f, 0));
        // Turns whatever is set on the peg to face the other way from the tray.
        stand.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        stand.Add<MonoSnapPeg>();
        tray.AddParticles("Steam", new Vector3(0, -0.3f, 0), steam =>
        {
            Particles.MakePuffs(steam);
            steam.playsOnEnable = true;
            steam.speed = (0.3f, 0.7f);
            steam.lifetime = (0.4f, 0.8f);
            steam.size = (0.1f, 0.22f);
        });
        tray.Feel(default, new Vector3(2.2f, 0.4f, 1.2f));
        board.AnswerTouch("sfx_tot_kettle", swing: 6);
        board.Add<Animator>(it => it.controller = Flight);
        return board;
    }

    private static AnimatorController MakeFlight()
    {
        AnimatorController controller = new AnimatorController { Name = "Flying tray" }.Triggers("FlyAway");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState hover = layer.AddState("Hover", Clip.Named("Hover", 3.2f).Looping().Bone("Tray").Bob(y: 0.1f).Swing(z: 3, phase: 0.25f));
        AnimatorState away = layer.AddState("Fly away", Clip.Named("Fly away", 2.4f)
            .Bone("Tray")
            .Move(0).Move(0.12f, y: -0.35f).Move(0.3f, x: -0.6f, y: 0.5f).Move(0.5f, x: 0.5f, y: 0.7f).Move(0.66f, x: -0.3f, y: 0.2f)
            .Move(1, x: 9, y: 6, ease: Ease.InQuad)
            .Turn(0).Turn(0.3f, z: 16, y: -40).Turn(0.5f, z: -18, y: 50).Turn(0.66f, z: 12).Turn(1, z: -34));
        // Holds the tray where the flight ended. Both positions have to equal the last one of the
        // flight, x 9 and y 6, because this state takes over without a blend and the tray would
        // jump.
        AnimatorState gone = layer.AddState("Gone", Clip.Named("Gone", 1).Looping().Bone("Tray").Move(0, x: 9, y: 6).Move(1, x: 9, y: 6));
        // Nothing leads back from here: neither the flight nor the state after it has a way to
        // hovering.
        hover.To(away).When("FlyAway").Over(0.1f);
        away.To(gone).AtEnd().Over(0);
        return controller;
    }
}

/*
 * Builds the opening of the town: a tint over the picture, a storm with three bolts and a villain
 * above the windmill, and the activity that plays the intro around them. AddTo makes the tint and
 * the storm first, since the intro activity holds both. Then it ties the storm's two events back
 * to that activity. The heights of villain, bolts and first camera view all hang on OverCap, so
 * they move with the windmill.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Menus;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A storm over the windmill, and Sparkjaw on top of it.</summary>
internal static class TownIntro
{
    /// <summary>High enough for the sails not to hide his face.</summary>
    private static readonly Vector3 OverCap = WindmillCorner.MillPlace + new Vector3(0, 5, 0);

    public static void AddTo(Scene scene, SceneEvent lasts)
    {
        SceneObject dark = scene.Create("Storm clouds");
        Canvas canvas = dark.AddCanvas(1);
        // Thunderstorm reads this alpha as its base: 0.22 becomes 0.11 while a bolt's flash fades,
        // and 0.044 while he gloats.
        Image darkness = canvas.AddElement<Image>("Darkness", default, author: it =>
        {
            it.Box.Stretch();

            // Dark enough for bolts to shine, and light enough for the first picture to have colours.
            (it.color, it.takesRays) = (Color.FromHex("1E1470").WithAlpha(0.22f), false);
        });
        // The bolts strike in list order, so the first comes from the left, the second from the
        // right and the last from almost straight above.
        Thunderstorm storm = scene.Create("Storm")
            .Add<Thunderstorm>(it =>
                (it.darkness, it.villain, it.bolts) =
                    (darkness, AddVillain(scene), [Bolt(scene, -3), Bolt(scene, 2.4f), Bolt(scene, 0.3f)]));
        float aspect = scene.Stage.Get<Screen>().Aspect;
        KVS_IntroActivity intro = scene.Create("Intro").Add<KVS_IntroActivity>(it =>
        {
            (it.introSceneEvent, it.mainMenu) = (lasts, UICONST.GetSceneName(SceneName.MainMenu));
            (it.canvas, it.ligthiningAnimation) = (dark, storm);
            it.camperaTarget = View(scene, OverCap + new Vector3(0.8f, -0.2f, -10), 0);
            // FirstView also gives the play set its first picture, so the intro ends where play
            // begins.
            it.cameraEnd = View(scene, PlaySetViews.Place(TownScene.FirstView(scene), aspect), PlaySetViews.PitchIn(aspect));
        });
        storm.onLaugh.Call(intro, it => it.EvildLaughter());
        storm.onDone.Call(intro, it => it.LigthiningAnimationDone());
    }

    /// <summary>
    /// Returns the animator because the storm needs both: it triggers the taunt on it, and switches
    /// its SceneObject on and off.
    /// </summary>
    private static Animator AddVillain(Scene scene)
    {
        SceneObject stand = scene.Create("Sparkjaw in the storm");
        stand.Transform.SetPositionAndRotation(OverCap, Rotations.FromEuler(0, 180, 0));
        Doll doll = Doll.Add(Villains.Sparkjaw, stand);

        // On what the storm switches on and off: unseen, he feels no finger.
        doll.Model.AddTouchBox(new Vector3(0, 1, 0), new Vector3(1.7f, 2.4f, 1));
        doll.Model.Add<AnswersTouch>(it => it.soundGroup = "vo_Zbv_sparkjaw_laugh");
        doll.Face.Overrides.SetVector("_Offset", new Vector4(Expressions.Scheming.OffsetLocation, 0, 0));
        Toys.SparkBall.Make(doll.Model.Transform, new Vector3(0, -0.38f, 0), scale: 2);
        return doll.Animator;
    }

    /// <param name="aside">Where it comes from.</param>
    private static SceneObject Bolt(Scene scene, float aside)
    {
        LineRenderer bolt = Electricity.MakeLine(0.5f);
        scene.Add(bolt.SceneObject);
        // Only the upper end moves with aside; each bolt ends at the same point, 1.2 above
        // OverCap. With aside at -3 it runs from (-14.8, 12, 4.9) to (-11.8, 6.2, 4.2).
        bolt.SetPoints(OverCap + new Vector3(aside, 7, 1), OverCap + new Vector3(0, 1.2f, 0.3f));
        return bolt.SceneObject;
    }

    private static Transform View(Scene scene, Vector3 place, float pitch)
    {
        Transform view = scene.Create("View").Transform;
        view.SetPositionAndRotation(place, Rotations.FromEuler(pitch, 0, 0));
        return view;
    }
}

/*
 * Builds the heroes and kids with what they carry and puts them into the scene. AddHeroes and
 * AddKid both go through Make, which gives a figure its snowball, the component that shows it, and
 * footprints; extras such as shield and jets are added afterwards to the doll that Make hands out.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>Who plays here, with all that they carry.</summary>
internal static class WinterFunPeople
{
    private static readonly Model Snowball = new("Snowball", make =>
    {
        (make.Finish, make.IsOffGround) = (Finish.Dull, true);
        make.Ball(0.15f, default, Color.White, low: WinterFunLook.Snow);
    });

    /// <summary>Starbrave comes walking, the others from the snow hill, all from outside the first picture.</summary>
    private static readonly Vector3[] Beginnings =
        [WinterFunPlan.Workshop.At(-12, -1.6f), WinterFunPlan.Workshop.At(13, -2), WinterFunPlan.Workshop.At(15, -1)];

    public static (Starbrave Starbrave, Voltan Voltan, Thudd Thudd) AddHeroes(Scene scene, Floor floor)
    {
        Starbrave starbrave = Make<Starbrave>(Heroes.Starbrave, out Doll doll);
        (SceneObject flying, SceneObject onArm) = ShieldBearer.AddTo(starbrave.SceneObject, doll);
        (starbrave.flyingShield, starbrave.heldShieldTransform_Ref, starbrave.secondsToRelease) = (flying, onArm, ShieldBearer.SecondsToRelease);
        // From here on doll is Voltan's, so whatever needs Starbrave's bones has to be done above.
        Voltan voltan = Make<Voltan>(Heroes.Voltan, out doll);
        AddJets(voltan, doll);
        Thudd thudd = Make<Thudd>(Heroes.Thudd, out _);
        WinterHero[] heroes = [starbrave, voltan, thudd];
        // Heroes and Beginnings go together by index: Starbrave starts at -12, Voltan at 13, Thudd
        // at 15. A further hero needs a further beginning.
        for (int i = 0; i < heroes.Length; i++)
        {
            heroes[i].floor = floor;
            heroes[i].Transform.Position = Beginnings[i];
            // Added last, so that nobody is in the scene without his floor and place.
            scene.Add(heroes[i].SceneObject);
        }

        return (starbrave, voltan, thudd);
    }

    public static Kid AddKid(Scene scene, Figure figure, Vector3 place)
    {
        Kid kid = Make<Kid>(figure, out _);
        kid.isChild = true;
        kid.Transform.Position = place;
        scene.Add(kid.SceneObject);
        return kid;
    }

    /// <summary>A template of somebody who may get into a snowball fight.</summary>
    public static T Make<T>(Figure figure, out Doll doll) where T : Snowballer, new()
    {
        T made = ConnectedFigure.Make<T>(figure, out doll).Get<T>()!;
        // Hung on the right hand to follow it. Thudd's has a radius of 0.33 instead of 0.15.
        made.snowballInHandGO = Snowball.Make(doll.Bones[Skeleton.HandRight], new Vector3(0, -0.12f, 0.02f), scale: made is Thudd ? 2.2f : 1);
        // Looks for the Snowballer beside it when it wakes, so it belongs on the same object.
        made.SceneObject.Add<SnowballHand>();
        FootPrintsParticlesController.AddTo(made.SceneObject);
        return made;
    }

    private static void AddJets(Voltan voltan, Doll doll)
    {
        voltan.jetBootsLoopSource = Jets.AddSound(voltan.SceneObject);
        voltan.JetLoopAudioCurve = Curve.Through((0, 0), (1, 0.25f));
        // One jet for each foot, on the bone itself, so that the flame moves with the leg.
        foreach (string foot in (ReadOnlySpan<string>)[Skeleton.FootLeft, Skeleton.FootRight])
        {
            voltan.jetParticleSystems.Add(Jets.AddTo(new SceneObject("Jet", doll.Bones[foot]), WinterFunLook.Gold));
        }
    }
}

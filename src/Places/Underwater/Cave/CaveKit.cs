/*
 * Builds the two caves, the divers and the flippers, and hands them to the rescue mission.
 * AddCaves comes first, because AddTo needs the Caves that it returns. Both caves share one set of
 * numbers, mirrored by a side of 1 or -1. The mission then places, shows and hides divers and
 * flippers.
 */
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.Underwater;

/// <summary>A dark cave at each end of the reef, and divers who lose their way in them.</summary>
internal static class CaveKit
{
    /// <summary>Of a cave, from the middle of the sea.</summary>
    private const float Middle = 28;

    private static readonly Color Dark = Color.FromHex("1D4A68");
    private static readonly Color Rock = Color.FromHex("5C8FA0");

    private static readonly Model Den = new("Cave", make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        make.Cutout(Outlines.Arched(14, 6.6f), 0.2f, new Vector3(0, 3.1f, 3.3f), Dark, round: 0.05f);
        // Thirteen boulders from 0 to 180 degrees, hence the "<=": i = 0 lies at x 7 on the
        // ground, i = 6 on top at height 6.4, i = 12 at x -7. The remainders vary size and colour.
        for (int i = 0; i <= 12; i++)
        {
            (float up, float along) = MathF.SinCos(i * MathF.PI / 12);
            make.Ball(new Vector3(1.5f + i % 3 * 0.25f, 1.2f + i % 2 * 0.3f, 0.8f), new Vector3(along * 7, up * 6.4f, 3),
                i % 2 == 0 ? Rock : Color.Lerp(Rock, Dark, 0.25f));
        }
    });

    /// <summary>
    /// The pair as it is found and carried. What a diver wears is the single Fin, one on each foot.
    /// </summary>
    private static readonly Model Fins = new("Flippers", make =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            AddFin(make, new Vector3(side * 0.22f, 0.1f, 0));
        }
    });

    /// <summary>
    /// Its name matters: AddDiver finds the worn flippers by it.
    /// </summary>
    private static readonly Model Fin = new("Flipper", make => make.Within(default, new Vector3(90, 0, 0), () => AddFin(make, default)));

    public static readonly Figure Diver =
        People.Adult("Diver", Hats.Woolly(Bright.Ink, Bright.Teal), Bright.Teal, Bright.Ink, Extras.Glasses(Bright.Tangerine)) with
        {
            Traits = [Traits.Civilian, Traits.Humanoid, Traits.Flyer, Traits.Resident, SeaTraits.Diver],
            Gear = [static doll => Fin.Make(doll.Bones[Skeleton.FootLeft]), static doll => Fin.Make(doll.Bones[Skeleton.FootRight])],
        };

    public static CaveRescueMission AddTo(Scene scene, MonoActor hero, Caves places)
    {
        SceneObject flippers = Thing.Make(Fins);
        scene.Add(flippers);
        // The copy keeps traits and gear, so the lady has flippers on her feet too.
        MonoActor[] divers = [AddDiver(scene, Diver), AddDiver(scene, Diver with { Name = "DivingLady", Skin = Skins.Cocoa, Voice = Voices.Woman })];
        // One event for both sides: the mission fires it at the exit, and the confetti answers.
        SceneEvent rescued = new() { Name = "A diver is out of the cave" };
        SeaLook.AddConfetti(scene, rescued);
        return scene.Create("Cave rescue").Add<CaveRescueMission>(it =>
        {
            it.hero = hero;
            it.flippers = flippers.Get<MonoActor>();
            it.confettiSceneEvent = rescued;
            it.places = places;
            it.call = CallForHelp.AddTo(scene, "Call for flippers", Fins, turn: 15, size: 1.3f);
            it.lostDiverOptions.AddRange(divers);
            it.caves.AddRange([AddCave(scene, 1), AddCave(scene, -1)]);
        });
    }

    /// <summary>The dark in them, and what closes them.</summary>
    public static Caves AddCaves(Scene scene, MonoActor hero)
    {
        hero.SceneObject.LetShine(new Vector3(0, 1, -0.4f), size: 10);
        SceneObject dark = scene.Create("Caves");
        return dark.Add<Caves>(it =>
        {
            (it.hero, it.night) = (hero, Night.AddDark(scene, dark, darkness: 0.52f));
            foreach (int side in (int[])[-1, 1])
            {
                // The 7 is not multiplied by the side, so the first corner stays the lower one: 21
                // to 35 on the right, -35 to -21 on the left. The inner entrance at 22 is within,
                // the outer one at 19 and the exit at 17 are not.
                it.caveAreas.Add(new Bounds(new Vector3((side * Middle) - 7, -1, -6), new Vector3((side * Middle) + 7, 7, 6)));
                it.caveBlocker.AddRange(WeedCurtain.AddTo(scene, new Vector3(side * Middle, 0, 2.3f), 7, isGrown: false));
            }
        });
    }

    private static Cave AddCave(Scene scene, int side)
    {
        Den.AddTo(scene, new Vector3(side * Middle, 0, 0));
        Transform inner = At(22, 2.6f);
        // The mission's view of the entrance asks this point for its anchoring component and can't
        // do without one.
        inner.SceneObject.Add<AnchoringComponent>();
        // From open water inwards: flippers at 13, exit at 17, mouth from 19 to 22, the hero's
        // place to cheer at 26.6, the diver at 28.5. The weeds stand grown at the diver's x, a
        // little towards the camera, until the mission draws them back.
        return new Cave
        {
            entranceOuter = At(19, 3),
            entranceInner = inner,
            exit = At(17, 4),
            flipperPosition = At(13, 3.4f),
            lostDiverPosition = At(28.5f, 1),
            encouragementPosition = At(26.6f, 1.2f),
            outOfBoundsBarriers = WeedCurtain.AddTo(scene, new Vector3(side * 28.5f, 0, -0.9f), 2, isGrown: true, size: 0.55f),
        };

        // Mirrors x only: At(19, 3) is (19, 3, 0) in the right cave and (-19, 3, 0) in the left.
        Transform At(float x, float y) => scene.Point(new Vector3(side * x, y, 0));
    }

    private static MonoActor AddDiver(Scene scene, Figure figure)
    {
        MonoActor diver = scene.AddGuest(figure, 28, 0);
        SeaMoves.Equip(diver);
        diver.SceneObject.LetShine(new Vector3(0, 1.2f, -0.4f), size: 4.5f);
        // Searches the finished doll, so its gear must be on by now. Only parts named like Fin are
        // collected; the rest of the body stays visible when the flippers are hidden.
        diver.SceneObject.Add<WornFlippers>(it =>
            it.flippers = [.. diver.SceneObject.GetAllInChildren<MeshRenderer>().Select(static part => part.SceneObject)
                .Where(static part => part.Name == Fin.Name)]);
        return diver;
    }

    /// <summary>
    /// Shared by the pair and the worn one, so both look alike. The blade reaches from 0.1 below
    /// the given point to 0.66 above it.
    /// </summary>
    private static void AddFin(ModelBuilder make, Vector3 at)
    {
        make.Cutout([new(-0.08f, -0.1f), new(-0.2f, 0.62f), new(-0.07f, 0.56f), new(0, 0.66f), new(0.07f, 0.56f), new(0.2f, 0.62f),
            new(0.08f, -0.1f)], 0.07f, at, Bright.Tangerine, round: 0.03f);
        make.Ball(new Vector3(0.13f, 0.16f, 0.1f), at, Bright.Sun);
    }
}

/// <summary>On a diver's feet, once he has them.</summary>
internal sealed class WornFlippers : Component
{
    public List<SceneObject> flippers = [];

    /// <summary>
    /// Off when a mission starts, on when the hero hands the flippers over.
    /// </summary>
    public void Show(bool areOn) => flippers.ForEach(one => one.SetActive(areOn));
}

/*
 * Puts the whole street together: set and services first, then heroes and strollers, then the
 * house, toys, reactions, intro and doors, and last the bats and the answers to touch. Parts of
 * the scene are tied together by handing them the same objects, above all the two scene events and
 * the door that GreedyHouse returns. The private methods each add one group and take what they
 * need from Build.
 */
using Bravonauts.InView;
using Bravonauts.Menus;
using Bravonauts.Quests;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Masked people stroll from house to house, and one of the houses is after their candy.</summary>
public static class StreetScene
{
    /// <summary>Pumpkins to decorate, and the house that steals candy.</summary>
    private static readonly float[] Middles = [-8, 2.6f];

    public static void Build(Scene scene)
    {
        StreetSet street = StreetSet.AddTo(scene);
        SceneObject services = PlaySet.AddPartsTo(scene, street.Ground, Middles, first: 1, "sfx_step", (-13.5f, 9.6f));
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));

        street.Table.AnswerTouch("sfx_knock");
        street.Table.Serve([.. Sweets.All.Select(Sweets.Make)]);
        MonoActor[] heroes = [scene.AddGuest(Heroes.Driftwing, -1.9f, -1.4f), scene.AddGuest(Heroes.Starbrave, 2.5f, -2),
            scene.AddGuest(Heroes.Voltan, 7.5f, -1.3f)];
        AddStrollers(scene);

        // One instance goes to the greedy house and to AddReactions. The reactions listen to this
        // very object, so a second event of the same name would not reach them.
        var raid = new SceneEvent { Name = "The house steals candy" };
        // Shared in the same way by the house and the pumpkin stickers.
        var isDecorating = new SceneEvent { Name = "The child decorates a pumpkin" };
        SceneObject door = GreedyHouse.AddTo(scene, new Vector3(5.6f, 0, 5.6f), raid, isDecorating, street.Table.Transform);
        PumpkinStickers.AddTo(scene, [new Vector3(-11, 0, 2.9f), new Vector3(-8.7f, 0, 3.1f), new Vector3(-6.4f, 0, 2.9f)], isDecorating);
        JackInTheBox.AddTo(scene, new Vector3(-15, 0, 2.2f).Turned(-14), new RideColors(Bright.Grape, Bright.Tangerine, Bright.Lime));
        RovingMicrophone.AddTo(scene, new RideColors(Bright.Toffee, TreatLook.Candy), new Vector3(-12, 4.6f, 0.6f),
            new Vector3(-2, 5, 0.6f), new Vector3(8, 4.6f, 0.6f));
        AddReactions(scene, raid);
        AddIntro(scene, street, heroes);
        TreatDoors.AddTo(scene, (door, SceneName.BravonautsTrickOrTreat_foyer));
        foreach (SceneObject house in street.Houses)
        {
            house.AnswerTouch("sfx_knock");
            house.Add<MayBeHidden>();
        }

        // The indices need at least five houses. The same two doorsteps are also points of
        // interest for the strollers.
        GenerousNeighbour.AddTo(scene, street.Houses[3], StreetSet.Doorsteps[0]);
        GenerousNeighbour.AddTo(scene, street.Houses[4], StreetSet.Doorsteps[1]);
        GenerousNeighbour.KeepFew(scene);

        // A bat can leave only if a lamp is free, so two bats need at least three lamps to move at
        // all.
        PaperBat.AddTo(scene, street.Lamps, count: 2);
        foreach (SceneObject lamp in street.Lamps)
        {
            lamp.AnswerTouch("sfx_Zbv_lightSwitch", swing: 3);

            // There are always others to be seen.
            lamp.Add<MayBeHidden>();
        }

        foreach (SceneObject lantern in street.Lanterns)
        {
            lantern.AnswerTouch("sfx_tot_lantern", Particles.Sparkle, new Vector3(0, 0.8f, -0.7f));
            lantern.Add<MayBeHidden>();
        }
    }

    private static void AddIntro(Scene scene, StreetSet street, MonoActor[] heroes)
    {
        scene.Create("Intro").Add<TOTIntroSequence>(it =>
        {
            it.mainMenu = UICONST.GetSceneName(SceneName.MainMenu);
            // Each place lies straight above or below where the hero stands: X and Z are kept and
            // only the height becomes 12.
            it.heroes = [.. heroes.Select(hero =>
                new HeroPlaceMapping { hero = hero, place = scene.Point(hero.Transform.Position with { Y = 12 }) })];
            // Lamps and lanterns are mixed and sorted by X, since LightsUp lights them in list
            // order. Those at -5 or less are left out and stay as they are: of things at -8, 4 and
            // -3, the one at -3 goes on first, then the one at 4. Each of them needs a child
            // called Light.
            it.introAnimationObject =
                scene.Carrier<LightsUp>(show =>
                    show.things = [.. street.Lamps.Concat(street.Lanterns).OrderBy(static thing => thing.Transform.Position.X)
                        .Where(static thing => thing.Transform.Position.X > -5)]);
            it.blocker = scene.AddBlocker();
        });
    }

    /// <summary>Of those who lose their candy.</summary>
    private static void AddReactions(Scene scene, SceneEvent raid) => scene.Create("Robbed").Add<ReactToStolenCandyActivity>(it =>
    {
        it.activeSceneEvent = raid;
        // Looked at once, when the raid begins, to pick who takes part.
        it.initialHoldingActorFilterObject = scene.FilterFor(Traits.Humanoid, Traits.HoldingItem);
        // Looked at again with each try, once a second. Somebody who still holds something or is
        // being dragged is passed over until that is no longer so.
        it.reactionHoldingActorFilterObject =
            scene.Carrier<TraitBasedActorFilter>(who =>
                (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.HoldingItem, Traits.Dragged]));
        it.firstReactionRootQuestObject = scene.Carrier<DoEphemeralBehaviourQuest>(fright => fright.ephemeralBehaviour = Can.FreakOut);
        it.secondReactionRootQuestObject = scene.Carrier<ChainedQuests>(chain => chain.quests =
        [
            scene.Carrier<DoEphemeralBehaviourQuest>(threat => threat.ephemeralBehaviour = Can.NegativeReaction),
            scene.Carrier<DoEphemeralBehaviourQuest>(sorrow => sorrow.ephemeralBehaviour = Can.Sad),
        ]);
    });

    private static void AddStrollers(Scene scene)
    {
        // The order matters to anything that splits the list as PartyBuilder does. With Neighbour
        // and Baker as leaders, Pip and Tilla join the first party; Baker then opens a second, and
        // Momo and Lou go there because it is smaller. With both leaders at the front, the
        // followers would be dealt out in turn.
        List<MonoActor> people =
        [
            Stroller(People.Neighbour, 7.2f, 0.4f), Stroller(People.Pip, 6.2f, -0.2f, follows: true), Stroller(People.Tilla, 8, -0.4f, follows: true),
            Stroller(People.Baker, -4, -0.6f), Stroller(People.Momo, -3, -1.2f, follows: true),
            Stroller(People.Pip with { Name = "Lou", Skin = People.Tilla.Skin }, -5, -1.4f, follows: true),
        ];
        MaskController.AddTo(scene, people);
        scene.Create("Strollers").Add<HalloweenCiviliansDirector>(it =>
        {
            it.actors = people;
            // GetPointOfInterest sorts by distance itself, so these may stand in any order.
            it.pointsOfInterest.points =
                [.. new Vector3[] { new(-12.8f, 0, 1), new(-4.9f, 0, -1.6f), StreetSet.Doorsteps[0], new(2, 0, 0.2f), new(10.4f, 0,
                    -1.2f), StreetSet.Doorsteps[1] }.Select(at => scene.Point(at))];
        });

        // Appends the trait to a copy, so the figure in People stays unchanged and can be used
        // again, as Pip is for Lou.
        MonoActor Stroller(Figure figure, float x, float z, bool follows = false) =>
            scene.AddGuest(follows ? figure with { Traits = [.. figure.Traits, Traits.Follower] } : figure, x, z);
    }
}

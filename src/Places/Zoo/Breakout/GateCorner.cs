/*
 * Puts the animals' house into the zoo and wires up the breakout and the return. AddTo sets up the
 * house, its leaves and the animals, then the escape sequence and the trigger before the gate, and
 * hands them all to the ZooGateActivity it returns. The leaves have no direct tie to that
 * activity: both are given the same scene events, and GateLeaves opens on those. Places come from
 * the spots "Gate" and "Inside" in the house model and from the fixed points here.
 */
using Bravonauts.Areas;
using Bravonauts.Triggers;

namespace Bravonauts.Places.Zoo;

/// <summary>The animals' house, and all that it takes to break out of it and come back.</summary>
internal static class GateCorner
{
    public static readonly Vector3 Place = new(-8.4f, 0, 4.9f);

    /// <summary>Where each kind runs first: in all directions.</summary>
    private static readonly Vector3[] Antics =
        [new(-11.4f, 0, 0.6f), new(-8.9f, 0, 0.2f), new(-5.6f, 0, 0.5f), new(-10.2f, 0, 1.8f), new(-7.2f, 0, -0.3f), new(-6.4f, 0, 1.6f)];

    /// <summary>
    /// Starts just before the gate, sweeps left, then crosses to the right as far as X 0.5. The
    /// order of the points is the order of the path.
    /// </summary>
    private static readonly Vector3[] WayOfDust =
        [new(-8.4f, 0.2f, 3.9f), new(-10.5f, 0.2f, 1.2f), new(-7, 0.2f, -0.4f), new(-3.6f, 0.2f, 0.8f), new(0.5f, 0.2f, 1)];

    /// <summary>
    /// The scene must already hold a WalkHeroesOnFloortTapActivity, since the first one found is
    /// taken without a check.
    /// </summary>
    public static ZooGateActivity AddTo(Scene scene, HiddenAnimalsActivity hidden)
    {
        SceneObject house = GateModels.House.AddTo(scene, Place);
        house.AnswerTouch("sfx_nc_giggle");

        // Who taps the gate wants to go there.
        WalkHeroesOnFloortTapActivity walks = scene.FindAll<WalkHeroesOnFloortTapActivity>()[0];
        // These must be the same events that the activity gets below, or the leaves stay shut
        // while animals run out or come home.
        house.Add<GateLeaves>(it => it.events = [ZooEvents.AnimalsEscape, ZooEvents.AnimalReturned]);
        foreach (string leaf in (string[])["Left leaf", "Right leaf"])
        {
            SceneObject door = house.Find(leaf)!;
            door.AnswerTouch("sfx_knock");
            walks.optionalAdditionalWalkColliders.Add(door.Get<Collider>()!);
        }

        Transform gate = house.Find("Gate")!.Transform;
        Transform inside = house.Find("Inside")!.Transform;
        // They begin at the "Inside" spot, which lies within the right-hand wall block and so out
        // of sight. The activity gets the same spot as their waiting place.
        List<MonoActor> animals = [.. ZooAnimal.All.Select(animal => ZooAnimal.AddTo(scene, animal, inside.Position))];
        ZooEscapeSequenceActivity escape = AddEscape(scene, gate, hidden);
        return house.Add<ZooGateActivity>(it =>
        {
            it.allAnimals = animals;
            it.escapeActivity = escape;
            it.animalTargetPosition = gate;
            it.animalWaitPosition = inside;
            it.heroTriggerObject = AddTrigger(scene);
            it.animalFilterObject = scene.FilterFor(ZooTraits.Inmate, Traits.Following);
            it.confetti = house.AddParticles("Confetti", new Vector3(0, 2.6f, -0.6f), static party =>
            {
                // The preset goes first, so that the values after it have the last word: one short
                // burst, upwards, instead of a loop.
                Particles.MakeConfetti(party);
                (party.loops, party.duration, party.towards) = (false, 0.1f, Vector3.UnitY);
            });
            (it.introSequenceComplete, it.animalsEscapingSceneEvent) = (ZooEvents.IntroIsOver, ZooEvents.AnimalsEscape);
            (it.animalReturnedSceneEvent, it.allAnimalsReturnedSceneEvent) = (ZooEvents.AnimalReturned, ZooEvents.AllReturned);
        });
    }

    private static ZooEscapeSequenceActivity AddEscape(Scene scene, Transform gate, HiddenAnimalsActivity hidden) =>
        scene.Create("Breakout").Add<ZooEscapeSequenceActivity>(it =>
    {
        (it.gateTransform, it.hiddenAnimalsActivity) = (gate, hidden);
        it.defaultAnimalQuestMapping = new() { questObject = scene.RunsTo(Antics[0]) };
        // Zip pairs animals and places by position and stops at the shorter list. With six places,
        // a seventh animal would get no mapping until Antics grows too.
        it.animalQuestMappings = [.. ZooAnimal.All.Zip(Antics, (animal, place) => new AnimalQuestMapping
        {
            trait = animal.Kind,
            questObject = scene.InTurn(scene.RunsTo(place), scene.Plays(animal.Antics)),
        })];
        it.dustPathPoints = [.. WayOfDust.Select(place => scene.Point(place))];
        it.dustParticles = scene.Create("Cloud of dust").AddParticles("Dust", default, MakeDust);
        // One after the other: a turn to the gate, disbelief, a turn to where the first view is,
        // and encouragement.
        it.nightclawQuestObject =
            scene.InTurn(scene.TurnsTo(gate), scene.Plays(Can.Do(Emotions.Disbelieve)),
                scene.TurnsTo(scene.Point(PlaySetViews.Place(ZooScene.FirstView))), scene.Plays(Can.Do(Emotions.Encourage)));
    });

    /// <summary>So thick that one sees nobody in it.</summary>
    private static void MakeDust(ParticleSystem dust)
    {
        Particles.MakePuffs(dust);
        (dust.ratePerSecond, dust.spread, dust.radius) = (34, (20, 80), (0.2f, 1.2f));
        dust.speed = (0.6f, 2.2f);
        dust.drag = 1.6f;
        // With 34 puffs a second, lives of 0.8 to 1.5 seconds keep about 27 to 51 in the air at
        // once. Lower either value and the cloud thins.
        dust.lifetime = (0.8f, 1.5f);
        dust.size = (0.45f, 1.1f);
        dust.startColors = new Gradient(Color.FromHex("FFF0D0"), Color.FromHex("DDB47C"));
    }

    /// <summary>Fires for each hero who comes, and for each animal that catches up.</summary>
    private static SceneObject AddTrigger(Scene scene)
    {
        // Arrivals pass through a chain: the box feeds the area, the area feeds an actor source,
        // "Arrivals" filters that source, and the trigger listens to the filtered one.
        SceneObject room = scene.Create("Before the gate");
        room.Layer = Layers.IgnoreRays;
        room.Transform.Position = Place - new Vector3(0, 0, 4.8f);
        // The room lies at Z 0.1, so the box reaches from Z -4.6 to 4.8 and from X -10.9 to -5.9.
        // That takes in the "Gate" spot, at Z 4.
        MonoArea area = room.Add<MonoArea>(it =>
            it.areaCollider = room.Add<BoxCollider>(box =>
                (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 1, 0), new Vector3(5, 4, 9.4f), true)));
        AreaBasedActorSource inArea = room.Add<AreaBasedActorSource>(it => it.area = area);
        SceneObject arrivals = scene.Create("Arrivals");
        // Either trait is enough to pass. An animal that is not following anybody is left out,
        // even when it runs through the box.
        arrivals.Add<FilteredActorSourceDecorator>(it =>
            (it.originalActorSource, it.aditionalFilter) = (inArea, scene.Carrier<OrActorFilterAdapter>(who => who.actorFilters =
        [
            scene.FilterFor(Traits.Hero),
            scene.FilterFor(Traits.Following),
        ]).Get<OrActorFilterAdapter>()));
        SceneObject trigger = scene.Create("Somebody comes home");
        // Repeated, because heroes and animals arrive one by one and each arrival counts.
        trigger.Add<ActorInAreaTrigger>(it => (it.actorSourceObject, it.repeatedTriggering) = (arrivals, true));
        return trigger;
    }
}

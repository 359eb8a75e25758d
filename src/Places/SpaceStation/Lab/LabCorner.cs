/*
 * Builds the lab's brick machine and its surroundings in one go when the static AddTo is called;
 * afterwards the components wired up here do the work. Build makes the slots first, because the
 * controller, the tap handler and the tutorial are all handed the same slot list. Two more things
 * are shared: freeBricks, the filter for bricks that may be taken, and the lab's area, which both
 * the tutorial and the reset use. Bricks rise from three holes and go into slots, the controller
 * holds the toys, and the taster stands by to eat them.
 */
using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Meals;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using Bravonauts.Weather;
using quillory.deprecated;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Bricks come out of the floor. Three of them tell the machine how a toy is to look, sparkle and sound.</summary>
internal sealed class LabCorner(StationPlan plan)
{
    /// <summary>
    /// Has to stand above Exit: static fields are set from top to bottom, and below it Exit would
    /// be reckoned from zero. As it is, Exit comes to (-9.35, 0, 2).
    /// </summary>
    private static readonly Vector3 Place = new(-10.4f, 0, 4.9f);

    /// <summary>Between two holes, or the toy would seem to stand on a brick.</summary>
    private static readonly Vector3 Exit = Place + new Vector3(1.05f, 0, -2.9f);

    /// <summary>Where a hero holds out a brick: beside the machine, and not on the hole out of which the next one comes.</summary>
    private static readonly Vector3 ShowPlace = new(StationPlan.Lab.Right - 0.4f, 0, -0.9f);

    private readonly Scene scene = plan.Scene;
    /// <summary>
    /// Field initializers run before Build, so the machine is in the scene by the time slots,
    /// arrows and post are hung on its transform.
    /// </summary>
    private readonly SceneObject machine = LabLook.Machine.AddTo(plan.Scene, Place);

    /// <summary>Lies there, and may be taken.</summary>
    private readonly SceneObject freeBricks =
        plan.Scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([StationTraits.LabBrick], [StationTraits.InMachine, Traits.Dragged]));

    /// <summary>
    /// The caller gets nothing back. What has to last is held by the scene objects that Build
    /// creates.
    /// </summary>
    public static void AddTo(StationPlan plan) => new LabCorner(plan).Build();

    /// <summary>
    /// The order counts: the area comes before the sources that ask about it, and the slots before
    /// those that take their list.
    /// </summary>
    private void Build()
    {
        machine.AnswerTouch("sfx_knock");
        // Measured from its middle, the box reaches from -0.5 to 7.5 in height and from -4.9 to
        // 6.1 in depth, so the machine at 4.9 and the holes at -0.6 both lie inside.
        MonoArea area = AddArea("Lab area", new Vector3(StationPlan.Lab.Middle, 3.5f, 0.6f), new Vector3(StationPlan.Lab.Width, 8, 11));
        // Wants both at once: a hero inside the area, and one who is idle and not walking. A hero
        // who only passes through doesn't start the tutorial.
        SceneObject heroesHere = Both(
            scene.Carrier<AreaBasedActorSource>(source => source.area = area),
            scene.Carrier<TraitBasedActorSource>(source =>
                (source.mustHaveTraits, source.cantHaveTraits) = ([Traits.Hero, Traits.Idle], [Traits.Walking])));
        // GetValues returns the properties in the order of their numbers, so the list runs from
        // the left slot to the right one, and bricks that are sent in turn follow that order.
        List<BABSComposableBrickPartControlActivityAction> slots = [.. Enum.GetValues<BABSBrickProperty>().Select(AddSlot)];
        BABSComposedObjectController controller = AddController(slots);
        // Holes lie 2.1 apart, at -12.5, -10.4 and -8.3. Exit's offset of 1.05 is half of that, so
        // change the two together.
        foreach (float x in (ReadOnlySpan<float>)[-2.1f, 0, 2.1f])
        {
            AddHole(new Vector3(Place.X + x, 0, -0.6f));
        }

        scene.Create("Bricks on tap").Add<BABSCastBrickOnActorTap>(it =>
        {
            (it.heroActorFilterObject, it.brickActorFilterObject) = (scene.FilterFor(Traits.Hero), freeBricks);
            // The slots themselves, not copies: the handler asks them which one is free at the
            // moment of the tap.
            it.brickPartControlActionList = slots;
        });
        AddTutorial(area, heroesHere, controller, slots);
        machine.Add<BABSLabResetActivityAction>(it =>
        {
            // The same area as the tutorial's, so coming in and leaving are judged by one box.
            it.leaveAreaActorSourceObject = scene.Carrier<LeavesAreaActorSource>(source => source.area = area);
            it.heroActorFilterObject = scene.Carrier<LastHeroTakenOutActorFilter>(who => who.area = area);
            (it.brickActorFilterObject, it.machineController) = (freeBricks, controller);
        });
        AddTaster();
        AddFirstToy();
    }

    /// <summary>The action's carrier lends it actors, too.</summary>
    private static void Host(SceneObject action, params Trait[] marks) => action.Add<ComposableActivity>(it =>
    {
        (it.activityActionObject, it.allowHoldRequest) = (action, true);
        // A slot passes InMachine here. That trait takes a brick out of freeBricks and out of the
        // count that makes empty slots invite, so without it a brick in one slot could be called
        // into another.
        it.actorTraitsToAdd.AddRange(marks);
    });

    /// <summary>
    /// Makes one slot from its badge, touch box, drop zone and action. The property's number picks
    /// both the badge and the place, so the numbers have to be 0, 1 and 2, with Color on the badge
    /// that has a Drop.
    /// </summary>
    private BABSComposableBrickPartControlActivityAction AddSlot(BABSBrickProperty property)
    {
        int i = (int)property;
        // Numbers 0, 1 and 2 give -1.2, 0 and 1.2, right in front of the mouths that
        // LabLook.Machine cuts with the same SlotWidth.
        float x = (i - 1) * LabLook.SlotWidth;
        SceneObject badge = LabLook.Badges[i].Make(machine.Transform, new Vector3(x, 1.74f, -0.6f));
        SceneObject slot = new($"{property} slot", machine.Transform, new Vector3(x, LabLook.Ledge, -0.6f));
        // The turning component sits on the child called "Touch box", so that child alone follows
        // the camera. On the slot itself it would look for a collider there, and the bricks that
        // the slot carries must keep their facing.
        slot.AddTouchBox(new Vector3(0, 0.42f, 0), new Vector3(1.1f, 1.3f, 0.4f)).SceneObject.Find("Touch box")!.Add<DynamicColliderRotation>();
        slot.AnswerTouch("sfx_tap");

        // All of the machine that is below and above it, too: a child doesn't aim at the hole.
        BoxCollider front = new SceneObject("Front", slot.Transform, new Vector3(0, 0.27f, 0)) { Layer = Layers.IgnoreRays }
            .Add<BoxCollider>(static box => (box.Size, box.IsTrigger) = (new Vector3(LabLook.SlotWidth, 2.1f, 0.1f), true));
        // Each holder shows on the badge what the slot has read from its brick. The colour goes to
        // the drop's renderer alone, so the badge's plate stays cream.
        BABSBrickPropertyHolder holder = property switch
        {
            BABSBrickProperty.Color => badge.Add<BABSBrickColorHolder>(it => it.renderers.Add(badge.Find(LabLook.Drop)!.Get<MeshRenderer>()!)),
            BABSBrickProperty.Material => badge.Add<BABSBrickEffectHolder>(),
            _ => badge.Add<BABSBrickAudioHolder>(),
        };
        // "Rest" has no offset from the slot, so a brick comes to rest exactly at Ledge height in
        // front of the mouth.
        var action = slot.Add<BABSComposableBrickPartControlActivityAction>(it =>
        {
            (it.property, it.propertyHolder, it.inputComponent) = (property, holder, slot);
            (it.decalTopBrick, it.enterPoint) = (badge.Transform, new SceneObject("Rest", slot.Transform).Transform);
            (it.tapFilterObject, it.machineWorkingSceneEvent) = (freeBricks, StationEvents.MachineWorks);
            // Unlike freeBricks this doesn't leave out dragged bricks: a slot may go on inviting
            // while a child carries the only brick about.
            it.signalPromptActorSource =
                scene.Carrier<TraitBasedActorSource>(source =>
                    (source.mustHaveTraits, source.cantHaveTraits) = ([StationTraits.LabBrick], [StationTraits.InMachine]));
            // The drop zone is as wide as SlotWidth, so neighbouring zones meet without
            // overlapping, and a brick let go at one point belongs to one slot.
            it.dragAndDropActorSourceObject =
                scene.Carrier<LetGoOverActorSource>(source => (source.place, source.actorFilterObject) = (front, freeBricks));
            (it.onBrickEnterSoundData, it.onBrickConsumedSoundData) =
                (new SoundData("sfx_babs_machine_turns"), new SoundData("sfx_babs_machine_swallows"));
            (it.onTopDecalBrickJumpSoundData, it.signalTimeout) = (new SoundData("sfx_boing_small"), 6);
        });
        Host(slot, Traits.Resident, StationTraits.InMachine);
        return action;
    }

    private BABSComposedObjectController AddController(List<BABSComposableBrickPartControlActivityAction> slots)
    {
        // The post's foot spans -2.91 to -2.19, just clear of the machine, whose widest block ends
        // at -2.
        SceneObject post = LabLook.ButtonPost.Make(machine.Transform, new Vector3(-2.55f, 0, -1.1f));
        // The same numbers as the spot "Button" in LabLook.ButtonPost; move both together, or the
        // button leaves its plate.
        SceneObject button = LabLook.Button.Make(post.Transform, new Vector3(0, 1.04f, -0.05f));
        button.AddTouchBox(new Vector3(0, 0.05f, 0), new Vector3(1, 0.9f, 0.8f));
        plan.Services.Get<TouchSounds>()!.things.Add(button);
        // Starts at the controller's lower position. The highest ring is 0.8 above the model's
        // base, so at -1.2 the whole of it is hidden under the floor.
        Transform hologram = LabLook.Hologram.AddTo(scene, Exit with { Y = -1.2f }).Transform;
        return machine.Add<BABSComposedObjectController>(it =>
        {
            // One toy of each kind is made up front, in the order of LabToys.All, so the
            // controller has them all from the start.
            it.actorList = [.. LabToys.All.Select(MakeToy)];
            (it.spawnPoint, it.releasePoint) = (new SceneObject("Toy", machine.Find("Stand")!.Transform).Transform, scene.Point(Exit));
            (it.chooseLeftButton, it.chooseRightButton, it.finalButton) = (AddArrow(-1), AddArrow(1), button);
            (it.machineTransform, it.parts) = (machine.Transform, slots);
            (it.releaseHologram, it.downHologramYPosition, it.upHologramYPosition) = (hologram, -1.2f, 0.08f);
            (it.activeButtonColor, it.inactiveButtonColor) = (StationLook.Leaf, StationLook.NotYet);
            // The event that the slots check before they accept a brick: as long as it is on, they
            // turn requests down.
            it.onMachineWorkingSceneEvent = StationEvents.MachineWorks;
            it.onChangePropParticleSystem = machine.AddParticles("Puff", default, static puff =>
            {
                puff.SharedMaterial = EffectPictures.Soft;
                puff.loops = false;
                // Nothing trickles out; the whole puff is the single burst of 22. The maximum of
                // 60 has room for two puffs that overlap (44), but not for a full third.
                puff.ratePerSecond = 0;
                puff.maximum = 60;
                puff.duration = 0.1f;
                puff.bursts = [new ParticleBurst(22)];
                puff.spread = (0, 180);
                puff.speed = (0.8f, 2.6f);
                puff.drag = 2.5f;
                (puff.lifetime, puff.size) = ((0.4f, 0.8f), (0.25f, 0.6f));
                puff.startColors = new Gradient(Color.White.WithAlpha(0.8f), StationLook.Sunshine.WithAlpha(0.7f));
            });
            it.releaseParticleSystem = machine.AddParticles("Steam", new Vector3(0, 2.1f, 0.2f), static steam =>
            {
                steam.SharedMaterial = EffectPictures.Soft;
                steam.loops = true;
                // At 26 a second and at most 1.2 seconds of life, about 31 are in the air at once,
                // well below the maximum. Raise that too if the rate is to double.
                steam.ratePerSecond = 26;
                steam.maximum = 60;
                steam.towards = Vector3.UnitY;
                steam.spread = (0, 30);
                steam.speed = (1.5f, 3);
                steam.area = new Vector3(3.2f, 0.1f, 0.3f);
                (steam.lifetime, steam.size) = ((0.6f, 1.2f), (0.3f, 0.8f));
                steam.startColors = new Gradient(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.8f));
            });
            (it.onFinalButtonSignalSoundData, it.onPropChangedSoundData) =
                (new SoundData("sfx_boing_small"), new SoundData("sfx_babs_machine_turns"));
            (it.onFinalButtonClickedSoundData, it.onMachineRattleSoundData) =
                (new SoundData("sfx_babs_machine_swallows"), [new SoundData("sfx_babs_machine_rattles")]);
            it.onPropReleasedSoundData = [new SoundData("sfx_babs_toy_is_out")];
        });
    }

    /// <summary>
    /// Way is -1 for the left arrow and 1 for the right one, and serves as both side and scale.
    /// </summary>
    private SceneObject AddArrow(int way)
    {
        SceneObject arrow = LabLook.Arrow.Make(machine.Transform, new Vector3(way * 1.62f, 2.55f, 0.05f));
        // The model points to the right, so -1 mirrors it. Any number other than 1 or -1 would
        // also squash or stretch it.
        arrow.Transform.LocalScale = new Vector3(way, 1, 1);
        arrow.AddTouchBox(default, new Vector3(0.9f, 0.9f, 0.4f));
        plan.Services.Get<TouchSounds>()!.things.Add(arrow);
        return arrow;
    }

    /// <summary>
    /// The result is a complete actor of its own, so calling this twice with one model gives two
    /// independent toys.
    /// </summary>
    private static MonoActor MakeToy(Model look)
    {
        SceneObject toy = Thing.Make(look, StationTraits.LabToy);
        toy.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_squeak");
        toy.Add<BABSPropDataUpdater>(it => it.renderers.AddRange(BrickKinds.Painted(toy)));
        toy.Add<ScaleToBehaviour>(static it => it.behaviourTags = Abilities.Tags("ScaleTo"));
        return toy.Get<MonoActor>()!;
    }

    private void AddHole(Vector3 place)
    {
        LabLook.HoleRim.AddTo(scene, place).AnswerTouch("sfx_tap");
        SceneObject hole = LabLook.Hole.AddTo(scene, place);
        // With no width the hole can't be seen and only its rim shows. The spawner's animation
        // gets this transform to work on.
        hole.Transform.LocalScale = new Vector3(0, 1, 1);
        SceneObject spawner = scene.Create("Brick hole", place);
        // Bricks start 0.9 below the floor, deeper than a brick is tall (about 0.45 with its
        // studs), so none peeps out before its turn.
        spawner.Add<GenericActorSpawnerActivityAction>(it =>
        {
            (it.actors, it.spawnPoint, it.endPoint) = ([.. BrickKinds.All], scene.Point(place with { Y = -0.9f }), scene.Point(place));
            it.spawnerAnimation = spawner.Add<GroundHoleSpawnerAnimation>(rim => rim.holeFloor = hole.Transform);
            it.onSpawnSoundData = new SoundData("sfx_pop");
        });
        Host(spawner, Traits.Resident);
    }

    private void AddTutorial(MonoArea area, SceneObject heroesHere, BABSComposedObjectController controller,
        List<BABSComposableBrickPartControlActivityAction> slots)
    {
        SceneObject tutorial = scene.Create("Lab tutorial");
        // First link of a chain: the first hero in heroesHere leads, a second later, to LabIsNew,
        // and that event triggers the source below.
        tutorial.Add<EmitFirstLabIntroEvent>(it => (it.actorSourceObject, it.labIntroSceneEvent) = (heroesHere, StationEvents.LabIsNew));
        tutorial.Add<BABSIntroLabTutorialActivity>(it =>
        {
            it.toCastActorSourceObject = scene.Carrier<TriggeredActorSource>(source =>
            {
                source.takeAmount = 1;
                // Asks again for what heroesHere has already asked, because a second has passed
                // since then and the hero may have walked off.
                source.filterObject = scene.Carrier<AndActorFilterAdapter>(all => all.actorFilters =
                [
                    scene.Carrier<TraitBasedActorFilter>(who =>
                        (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero, Traits.Idle], [Traits.Walking])),
                    scene.Carrier<InAreaActorFilter>(who => who.areaObject = area.SceneObject),
                ]);
                source.triggerObject = scene.Carrier<SceneEventTrigger>(trigger => trigger.triggerEvents.Add(StationEvents.LabIsNew));
            });
            it.castingResponse = tutorial.Add<AlwaysTrueActivityCastingResponse>();
            (it.brickActorFilterObject, it.mainMachineObjectController, it.brickPartControlActivityActions) = (freeBricks, controller, slots);
            it.placeToHoldOut = scene.Point(ShowPlace);
        });
        Host(tutorial, Traits.Waiting);
    }

    /// <summary>Somebody who has to taste everything, and looks like it afterwards.</summary>
    private void AddTaster()
    {
        MonoActor taster = scene.AddFigure(Aliens.Taster, StationPlan.Lab.Right - 1.6f, 1);
        taster.SceneObject.Add<BABSAlienPropDataUpdater>(it => it.renderers.AddRange(taster.SceneObject.GetAllInChildren<SkinnedMeshRenderer>()));
        SceneObject tasting = scene.Create("Tasting");
        InstantEatActivity eating = tasting.Add<InstantEatActivity>(it =>
        {
            it.foodTrait = StationTraits.LabToy;
            // Matches food to eater: a figure with the Taster trait eats things with the LabToy
            // trait, which MakeToy gives to each toy.
            it.foodReactionMappings = [new() { foodTypeTrait = StationTraits.LabToy, eatsFoodTraits = [StationTraits.Taster] }];
        });
        tasting.Add<DragToInstantEatActivity>(it =>
        {
            (it.instantEatActivity, it.distanceFromEater, it.anchorsToCompare) = (eating, 0.9f, ["face", "center", "base"]);
            (it.actorFilterObj, it.foodActorFilterObject) = (scene.FilterFor(StationTraits.Taster), scene.FilterFor(StationTraits.LabToy));
        });
        FootstepController prints = tasting.Add<FootstepController>(it =>
        {
            it.footprintTrail = Footprints.Make(StationLook.Coral, seconds: 9);
            // No prints while the taster is carried or in the air, when its feet don't touch the
            // floor.
            it.actorSourceObject = scene.Carrier<TraitBasedActorSource>(who =>
                (who.mustHaveTraits, who.cantHaveTraits) = ([StationTraits.Taster], [Traits.Dragged, Traits.InAir]));
        });
        // Takes the same eating activity and the same footsteps as above, so that a meal can have
        // an effect on the prints.
        tasting.Add<BABSExplosiveAlienDataHandler>(it => (it.instantEatActivity, it.footstepController) = (eating, prints));
        tasting.Add<SeesStars>(it => (it.eating, it.stars) = (eating, CirclingStars.Make()));
    }

    /// <summary>Somebody has tried the machine already: it shows what comes out of it.</summary>
    private void AddFirstToy()
    {
        // A second Hornshroom, apart from the one the controller holds, so eating this one takes
        // nothing away from the machine.
        MonoActor toy = scene.AddThing(MakeToy(LabToys.All[^1]).SceneObject, Exit.X - 2.6f, Exit.Z - 0.9f);
        // No brick has gone into this toy, so it is offered the data of all kinds of brick to
        // start with. Each kind has to carry BABSBrickPropertyData, or building fails here.
        toy.SceneObject.Add<BABSPropDataInitializer>(it =>
            it.brickDataOptions = [.. BrickKinds.All.Select(static brick => brick.SceneObject.Get<BABSBrickPropertyData>()!.Data)]);
    }

    private SceneObject Both(params List<SceneObject> sources) => scene.Carrier<AndActorSourceDecorator>(both => both.actorSourceObjects = sources);

    private MonoArea AddArea(string name, Vector3 middle, Vector3 size)
    {
        SceneObject area = scene.Create(name, middle);
        // The box encloses the whole corner; if rays could hit it, it would catch touches meant
        // for the things inside.
        area.Layer = Layers.IgnoreRays;
        BoxCollider box = area.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (size, true));
        return area.Add<MonoArea>(it => it.areaCollider = box);
    }
}

/*
 * Builds the garden of the station and wires its activities together. Build first makes what the
 * beds share, namely the voices, the provider of plant kinds and the filter for awakeners, then
 * the three beds, and then what needs finished beds: the can, the onboarding, the choir, the
 * dancing and the calls for water. Each bed is kept as a Bed record of plants, sign and lamp, from
 * which the later steps pick what they need. The area is shared by the can, the choir and the
 * source of dancers.
 */
using Bravonauts.Areas;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Everyday;
using Bravonauts.Quests;
using Bravonauts.Sounds;
using Bravonauts.Triggers;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Three planters whose plants are thirsty, then want sun, grow, wake up and sing together.</summary>
internal sealed class GardenCorner(StationPlan plan)
{
    /// <summary>
    /// All planters stand at this depth. The sign, the lamp, the sown seed and the plane for the
    /// water are placed from it.
    /// </summary>
    private const float Depth = 3.9f;
    private const float LampHeight = 5.15f;

    /// <summary>Station food agrees with it.</summary>
    private static readonly Figure Canary = Birds.Singers[3] with { Size = 0.62f };

    /// <summary>
    /// One bed is made for each x, 2.7 apart, which leaves room for a sign 1.15 to the right of
    /// each planter.
    /// </summary>
    private static readonly float[] Planters = [-20.6f, -17.9f, -15.2f];

    private readonly Scene scene = plan.Scene;
    private readonly SceneObject garden = plan.Scene.Create("Garden");

    public static SceneObject AddTo(StationPlan plan) => new GardenCorner(plan).Build();

    /// <returns>What can be shown to a child that looks for something to do.</returns>
    private SceneObject Build()
    {
        AddChoir();
        AddWater();
        PlantVoiceMapping[] kinds = [PlantKinds.Sunflower(), PlantKinds.Bellflower(), PlantKinds.Cactus()];
        // One provider serves all beds. The sunflower is named as the first plant and is also in
        // the list of all kinds.
        PlantVoiceMappingProvider provider =
            garden.Add<PlantVoiceMappingProvider>(it => (it.firstPlantMapping, it.growablePlantMappings) = (kinds[0], [.. kinds]));
        SceneObject awakeners = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero, Traits.Idle], [Traits.Sleeping, Traits.InAir]));
        // The exact comparison of floats is sound here, since x is the very element of the array
        // and nothing is calculated with it. Only the middle bed, at -17.9, starts with a seed.
        List<Bed> beds = [.. Planters.Select(x => AddBed(x, provider, awakeners, isSown: x == Planters[1]))];
        MonoArea area = AddArea();
        // Comes after the beds and the area, since the can's activity takes both.
        MonoActor can = AddCan(beds, area);
        garden.Add<PlantGrowingOnboardingManager>(it =>
        {
            it.wateringCanActor = can;
            it.plantSunLampMappings =
                [.. beds.Select(static bed =>
                    new PlantGrowingOnboardingManager.PlantSunLampMapping { plantMapping = bed.Plants, sunLamp = bed.Lamp })];
        });
        garden.Add<PlantChoirInitializer>(it =>
            (it.plantMappings, it.gardenArea, it.heroes) = ([.. beds.Select(static bed => bed.Plants)], area, [.. plan.Heroes]));
        garden.Add<AnyPlantSingingIdleDanceSuggester>(it =>
        {
            it.plantMappings = [.. beds.Select(static bed => bed.Plants)];
            it.actorSourceObject = scene.Carrier<AreaBasedActorSource>(source => source.area = area);
        });
        AddWitnesses();
        // AddWatering runs once for each bed, so that each call for water pairs a sign with the
        // quest for that same plant.
        garden.Add<CallsForWater>(it => it.beds = [.. beds.Select(bed => (bed.Display, AddWatering(bed.Plants)))]);
        FlowerBricks.AddTo(plan);

        // Has moved in, and flies wherever a finger touches the wall above the beds.
        scene.AddFigure(Canary, -16.4f, 1.9f);
        FlyingSky.AddFreeTo(scene, new Vector3(-17.4f, 3.9f, 6.3f), new Vector2(9, 3), hasClouds: false);
        SceneObject tray = GardenLook.SeedTray.AddTo(scene, new Vector3(-14.3f, 0, 0.3f));
        tray.AnswerTouch("sfx_knock");
        // Three seeds, one for each of the places on the tray's model.
        tray.Serve([.. Enumerable.Range(0, 3).Select(static _ => Thing.Make(GardenLook.Seed, StationTraits.Seed))]);
        // Pairs each sign with its bed, so that the adapter can get from a display to the plant
        // that belongs to it. PlantsHopOut takes its plants from here.
        SceneObject tappedPlants = scene.Carrier<PlantPanelActorSourceAdapter>(source =>
            source.plantDisplayMappings =
                [.. beds.Select(static bed =>
                    new PlantPanelActorSourceAdapter.PlantDisplayMapping { display = bed.Display, plantMapping = bed.Plants })]);
        garden.Add<PlantsHopOut>(it => it.plantActorSourceObject = tappedPlants);
        return tray;
    }

    /// <param name="isSown">Something grows there already, and is thirsty: it shows what the garden is for.</param>
    private Bed AddBed(float x, PlantVoiceMappingProvider provider, SceneObject awakeners, bool isSown)
    {
        // The sign and the lamp are placed relative to this point, so a planter can be moved by
        // its x alone.
        var place = new Vector3(x, 0, Depth);
        SceneObject planter = GardenLook.Planter.AddTo(scene, place);
        planter.AnswerTouch("sfx_leaves", swing: 3);
        // The name must be that of a spot in the planter's model. The activity's first peg is the
        // one that the plant mapping watches below.
        ComposablePeggedActivity seeds = PlaySetHandling.AddSeats(planter, spots: "Seed bed");
        seeds.mustHaveTraits = [StationTraits.Seed];
        seeds.snapPegs[0].furniture = planter.GetAllInChildren<Renderer>();

        // It sprouts at once: a finger would carry off half a seed, or one that nobody sees.
        seeds.allowDragAway = false;
        if (isSown)
        {
            // The seed is made at the planter's own x and depth and given as the first occupant,
            // so that this bed is not empty at the start.
            seeds.optionalInitialActor = scene.AddThing(Thing.Make(GardenLook.Seed, StationTraits.Seed), x, Depth);
        }

        PlantMapping plants = planter.Add<PlantMapping>(it =>
        {
            (it.plantVoiceMappingProvider, it.snapPeg, it.plantParent) = (provider, seeds.snapPegs[0], planter.Find("Plant")!.Transform);
            (it.awakenerActorFilterObject, it.fullyGrownTrait) = (awakeners, StationTraits.FullyGrown);
            (it.seedDissolveVfxPrefab, it.awakenFaceParticlesPrefab) = (SpaceEffects.Chips, SpaceEffects.Sparkles);
            // Handed over while it is switched off.
            it.awakeningForceField = AddForceField(planter);
            (it.singingFacePreset, it.nextOwnerMustHaveTraits) = (Expressions.Singing, [Traits.DragActivity]);
        });
        // The sign stands to the right of the planter and nearer to the child: for the first bed
        // at x -19.45 and depth 2.8. It is made before the lamp, which needs the display.
        PlantGrowingDisplay display = AddSign(place + new Vector3(1.15f, 0, -1.1f), plants);
        return new Bed(plants, display, AddLamp(place + new Vector3(0, LampHeight, 0.3f), plants, display));
    }

    /// <summary>Round the head of a grown plant.</summary>
    private static SceneObject AddForceField(SceneObject planter)
    {
        // The middle of the bubble is 2.2 above the soil, so 2.72 above the foot of the planter.
        SceneObject field = new("Force field", planter.Transform, new Vector3(0, GardenLook.Soil + 2.2f, 0));
        Prizes.AddBubble(field, 2.4f).playsOnEnable = true;
        // The bubble plays when it is enabled, so it has to be off until then; switching the field
        // on is all that is needed to start it.
        field.SetActive(false);
        return field;
    }

    /// <summary>Whoever sees that a plant gets the wrong thing shakes his head.</summary>
    private void AddWitnesses()
    {
        // The seconds for the throttle, so that a run of wrong waterings does not set off a
        // reaction for each of them.
        const float longestPatience = 4;
        SceneObject wrong = scene.Carrier<SceneEventTrigger>(trigger => trigger.triggerEvents.Add(StationEvents.WrongNeedMet));
        garden.Add<ReactionActivity>(it =>
        {
            it.reactionBehaviour = Can.Do(Emotions.NegativeReaction);
            // The event passes through the throttle to this source, which takes one actor at
            // random from those that the filter allows: humanoid, idle and not walking.
            it.sourceObject = scene.Carrier<TriggeredActorSource>(source =>
            {
                (source.takeAmount, source.randomizeActorChoice) = (1, true);
                source.filterObject = scene.Carrier<TraitBasedActorFilter>(who =>
                    (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid, Traits.Idle], [Traits.Walking]));
                source.triggerObject = scene.Carrier<TriggerThrottleDecorator>(seldom =>
                    (seldom.triggerSourceObject, seldom.throttleSeconds) = (wrong, longestPatience));
            });
        });
    }

    private PlantGrowingDisplay AddSign(Vector3 place, PlantMapping plants)
    {
        SceneObject sign = GardenLook.Sign.AddTo(scene, place);

        // Whatever falls onto it falls past it.
        sign.AddTouchBox(new Vector3(0, 0.72f, 0), new Vector3(0.95f, 1.44f, 0.3f));
        sign.AnswerTouch("sfx_tap", swing: 8);
        return sign.Add<PlantGrowingDisplay>(it =>
        {
            (it.touchInputComponent, it.plantMapping) = (sign, plants);
            // Every value of PlantNeed has its picture here. The note stands for None, when the
            // plant is fully grown and wants nothing more; the seed stands for an empty bed. A new
            // need would want an entry too.
            it.needMappings = [Picture(GardenLook.SeedPicture, PlantNeed.Seed), Picture(GardenLook.Drop, PlantNeed.Water),
                Picture(GardenLook.Sun, PlantNeed.Sun), Picture(GardenLook.Note, PlantNeed.None)];
        });

        PlantGrowingDisplay.NeedMapping Picture(Sprite sprite, PlantNeed need)
        {
            // The picture is at the height of the sign's disc and a little in front of its rim,
            // which would otherwise cover it.
            SceneObject picture = new(sprite.Texture.Name, sign.Transform, new Vector3(0, 0.95f, -0.12f));
            // A square of 0.56 reaches about 0.4 from its middle to its corners, and so stays
            // within the disc of 0.42.
            picture.Add<SpriteRenderer>(it => (it.sprite, it.size) = (sprite, new Vector2(0.56f)));
            return new PlantGrowingDisplay.NeedMapping { needDisplay = picture, plantNeed = need };
        }
    }

    private SunLamp AddLamp(Vector3 place, PlantMapping plants, PlantGrowingDisplay display)
    {
        SceneObject lamp = GardenLook.Lamp.AddTo(scene, place);
        lamp.MakeTouchable();
        // The lamp joins the things that TouchSounds looks after. That service has to be
        // registered before the garden is built, or this line throws.
        plan.Services.Get<TouchSounds>()!.things.Add(lamp);
        return lamp.Add<SunLamp>(it =>
        {
            (it.plantMapping, it.touchInputComponent, it.plantGrowingDisplay) = (plants, lamp, display);
            (it.onSunShine, it.onSunLampWobble) = (new SoundData("sfx_babs_sun"), new SoundData("sfx_babs_lamp"));
            // Does not loop, so each start gives one shower of 0.8 seconds. At 70 a second that
            // makes 56 rays, which stays below the maximum of 80; whoever raises the rate or the
            // duration should keep the maximum above their product.
            it.sunShineVfx = lamp.AddParticles("Sunshine", new Vector3(0, -0.6f, -0.1f), static rays =>
            {
                (rays.SharedMaterial, rays.addsLight, rays.loops) = (EffectPictures.Soft, true, false);
                (rays.duration, rays.ratePerSecond, rays.maximum) = (0.8f, 70, 80);
                rays.towards = -Vector3.UnitY;
                rays.spread = (0, 14);
                rays.speed = (4, 6);
                rays.radius = (0, 0.5f);
                (rays.lifetime, rays.size) = ((0.6f, 0.9f), (0.2f, 0.5f));
                rays.startColors = new Gradient(Color.FromHex("FFE98A").WithAlpha(0.7f), Color.FromHex("FFC84A").WithAlpha(0.5f));
            });
        });
    }

    private MonoActor AddCan(List<Bed> beds, MonoArea area)
    {
        SceneObject can = Thing.Make(GardenLook.Can, StationTraits.WateringCan);
        AnchoringComponent anchoring = can.Get<AnchoringComponent>()!;
        // A child of the can, so that it moves and tilts with it.
        Transform spout = new SceneObject(WateringCans.Spout, can.Transform, new Vector3(0, 0.5f, 0.7f)).Transform;

        // Upwards, so that the water falls in an arc.
        spout.LocalEulerAngles = new Vector3(-34, 0, 0);
        // Makes the spout known as a peg under the same name that the child object has.
        anchoring.positions[WateringCans.Spout] = new PegProperties { pegTransform = spout };
        can.Transform.Position = new Vector3(-19, 0, -1.7f);
        scene.Add(can);
        garden.Add<WateringCanDragActivity>(it =>
        {
            it.area = area;
            it.wateringCanTrait = StationTraits.WateringCan;
            it.dragHeightThreshold = 0.8f;
            it.distanceToWater = 3.6f;
            // The water for the buds lies in a plane 0.3 nearer to the child than the bricks, at
            // 1.9. Each bed below gets its own plane by the same rule, at 3.6. Both follow the
            // depths if those change.
            it.spawnedActorsZPlane = FlowerBricks.Depth - 0.3f;
            it.mappings = [.. beds.Select(static bed =>
                new WateringCanDragActivity.PlantToZPlaneMapping { PlantMapping = bed.Plants, ZPlane = Depth - 0.3f })];
        });
        return can.Get<MonoActor>()!;
    }

    /// <summary>Whoever is offered to it goes there and waters the plant.</summary>
    private OfferableQuestDriverActivity AddWatering(PlantMapping plants)
    {
        // The mapping sits on the planter itself, so this is the planter's place.
        Vector3 bed = plants.Transform.Position;
        // To the right of the bed and 1.9 nearer to the child, so that he stands before the
        // planter and its sign and not in them. For the first bed that is x -19.5 and depth 2.
        SceneObject goThere = scene.Carrier<GoToQuest>(it => it.target = scene.Point(bed + new Vector3(1.1f, 0, -1.9f)));
        SceneObject lookThere = scene.Carrier<TurnToQuest>(it => it.target = scene.Point(bed));
        SceneObject water = scene.Carrier<UseWateringCanQuest>(it => (it.plantMapping, it.wateringCanTrait) = (plants, StationTraits.WateringCan));
        return scene.Create("Watering", bed).Add<OfferableQuestDriverActivity>(it =>
        {
            SceneObject isThirsty = scene.Carrier<PlantHasRequirementReactiveConditional>(need =>
                (need.plantMapping, need.plantNeed) = (plants, PlantNeed.Water));
            // Both must hold: the actor carries the can, and this plant wants water at the moment.
            // The second half asks about the plant and not about the actor.
            it.actorFilterObject = scene.Carrier<AndActorFilterAdapter>(all => all.actorFilters =
            [
                scene.Carrier<HoldsWateringCanActorFilter>(),
                scene.Carrier<FromReactiveConditionalActorFilter>(thirsty => thirsty.reactiveConditionalObject = isThirsty),
            ]);

            // The child has called him from the lab, perhaps: now the picture comes after him.
            it.rootQuestObject = scene.Carrier<ChainedQuests>(chain =>
                chain.quests = [goThere, scene.Carrier<MakeActorActiveQuest>(), lookThere, water]);
        });
    }

    private MonoArea AddArea()
    {
        // High and deep enough for all that happens here: 8 high round 3.5, so from -0.5 to 7.5,
        // and 11 deep round 0.6, so from -4.9 to 6.1. Its layer ignores rays, or the box would
        // catch the touches meant for the things within it.
        SceneObject area = new("Garden area", garden.Transform, new Vector3(StationPlan.Garden.Middle, 3.5f, 0.6f)) { Layer = Layers.IgnoreRays };
        // A trigger notices who enters, but does not block the way.
        BoxCollider box = area.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (new Vector3(StationPlan.Garden.Width, 8, 11), true));
        return area.Add<MonoArea>(it => it.areaCollider = box);
    }

    /// <summary>
    /// Each voice has a trait and the tracks that may be used for it. The water is a voice too: its
    /// trait is the one that AddWater gives to the stream.
    /// </summary>
    private void AddChoir() => garden.Add<ChoirTrackController>(it => it.voiceMappings =
    [
        Voice(StationVoices.Soprano, "soprano_1", "soprano_2"),
        Voice(StationVoices.Alto, "alto_1", "alto_2"),
        Voice(StationVoices.Bass, "bass_1", "bass_2"),
        Voice(StationVoices.Water, "water"),
    ]);

    /// <summary>
    /// Builds the names of the sound events from the track: "alto_1" gives "start_plant_alto_1" and
    /// "stop_plant_alto_1". They have to match the events in the sound project letter by letter.
    /// </summary>
    private static ChoirVoiceMapping Voice(Trait voice, params string[] tracks) => new()
    {
        voiceTrait = voice,
        customEventVariants = [.. tracks.Select(static track =>
            new StartStopCustomEventMapping { startCustomEvent = $"start_plant_{track}", stopCustomEvent = $"stop_plant_{track}" })],
    };

    private void AddWater()
    {
        // Serves as a pattern for the service at the end of this method, and is not added to the
        // scene.
        var jet = new SceneObject("Jet");
        jet.Add<LineRenderer>(line =>
        {
            (line.SharedMaterial, line.startWidth, line.endWidth) = (EffectPictures.Beam, 0.1f, 0.2f);
            (line.startColor, line.endColor) = (Color.FromHex("8FD6FF"), Color.FromHex("D8F4FF").WithAlpha(0.8f));
        });
        // With a rate of 0 it emits nothing by itself. The stream gets it among its hit particles,
        // together with the emission to use.
        ParticleSystem splash = jet.AddParticles("Splash", default, static drops =>
        {
            (drops.SharedMaterial, drops.ratePerSecond, drops.maximum) = (EffectPictures.Dot, 0, 60);
            drops.towards = Vector3.UnitZ;
            drops.spread = (0, 60);
            drops.speed = (0.8f, 2);
            drops.gravity = 1;
            (drops.lifetime, drops.size) = ((0.25f, 0.5f), (0.05f, 0.12f));
            drops.startColors = new Gradient(Color.White, Color.FromHex("8FD6FF"));
        });
        WaterStream stream = jet.Add<WaterStream>(it =>
        {
            it.hitParticleSystems = [splash];
            it.waterStreamTrait = StationVoices.Water;
            it.splashParticleEmission = 90;
            it.flowSpeedMultiplier = 1.6f;
        });
        garden.Add<MonoWaterStreamService>(it => it.waterStreamPrefab = stream);
    }

    /// <summary>
    /// What belongs to one planter, kept together so that a plant is not paired with the sign or
    /// lamp of another bed.
    /// </summary>
    private sealed record Bed(PlantMapping Plants, PlantGrowingDisplay Display, SunLamp Lamp);
}

/*
 * Fills the edge of a building scene with three drawers and sets up what supplies and clears them.
 * AddTo first makes templates and has their pictures taken, then builds the bar, adds services and
 * tap gifts, and at last gives each drawer its collection controller. Templates and pictures are
 * matched only by their position in the lists, so both must keep the same order. The services
 * object must already hold the play-set's BackIntoPicture and NewTapBehavioursActivityComponent.
 */
using System.Numerics;
using System.Reflection;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.InView;
using Bravonauts.Quests;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>Drawers at the left edge, full of bricks, friends and things, and a broom that sweeps all of them away.</summary>
public static class BuildDrawers
{
    /// <summary>Behind whoever is flung away.</summary>
    private static readonly TrailRenderer Trail = new SceneObject("Trail").Add<TrailRenderer>(trail =>
    {
        // This one object is the pattern for all trails; AddSupply hands it to the
        // FlickDestroyActivity.
        trail.SharedMaterial = EffectPictures.Ribbon;
        trail.lifetime = 0.4f;
        trail.startWidth = 0.7f;
        trail.startColor = Color.White.WithAlpha(0.7f);
        trail.destroysItself = true;
    });

    /// <param name="services">Of the play-set.</param>
    /// <param name="wall">On which the bricks are.</param>
    /// <param name="depth">Where friends and things fall down: before the wall.</param>
    public static void AddTo(Scene scene, SceneObject services, BuildYourOwnController wall, float depth)
    {
        (List<BrickCollectionItemVo> bricks, List<PictureStudio.Shot> shots) = DrawerBricks.All();
        // Zip pairs each brick with the picture at the same position, and ToList with ForEach
        // makes the lazy pairs run at once.
        bricks.Zip(PictureStudio.Take(scene, "Bricks", shots)).ToList().ForEach(static entry => entry.First.sprite = entry.Second);
        (Figure Figure, SceneObject Template)[] figures = [.. Everybody.Select(static figure => (figure, CastFigure.Make(figure)))];
        (Model Model, SceneObject Template)[] things = [.. DrawerThings.All];
        // The order counts: 0 to 2 are the icons of the drawers for bricks, friends and things,
        // and the last one, the broom, goes to the bar itself.
        Sprite[] icons = PictureStudio.Take(scene, "Icons",
            [DrawerPictures.Brick(BrickShapes.Two.Template, Bright.Cherry), DrawerPictures.Portrait(Heroes.Kippo),
                DrawerPictures.Thing(Toys.StarBall), DrawerPictures.Thing(DrawerThings.Broom)]);
        // The figures were put into an array before this, because they are walked through twice,
        // here and for the drawer. A lazy sequence would make every template anew each time.
        Sprite[] portraits = PictureStudio.Take(scene, "Portraits", [.. figures.Select(static entry => DrawerPictures.Portrait(entry.Figure))]);
        Sprite[] pictures = PictureStudio.Take(scene, "Things", [.. things.Select(static entry => DrawerPictures.Thing(entry.Model))]);

        // The number of drawers must match the AddDrawer calls below. The bar comes before the
        // services and controllers, which take its parts.
        DrawerBar bar = new(scene, icons[^1], drawers: 3);
        services.Get<BackIntoPicture>()!.cover = bar.Tabs;
        AddSupply(services, bar.Controller);
        AddGifts(scene, services, wall);
        SceneObject contents = scene.Create("Contents of drawers");
        // Bricks go to the wall, so this controller gets it, while the two below get a depth at
        // which their actors appear.
        contents.Add<BrickCollectionController>(it =>
        {
            it.UIDrawer = bar.AddDrawer("Bricks", icons[0]);
            it.items = bricks;
            it.UIController = bar.Controller;
            it.bapByoController = wall;
        });
        contents.Add<CharacterCollectionController>(it =>
            (it.UIDrawer, it.items, it.zPlane) =
                (bar.AddDrawer("Friends", icons[1]), Items(figures.Select(static entry => entry.Template), portraits), depth));
        contents.Add<PropCollectionController>(it =>
            (it.UIDrawer, it.items, it.zPlane) =
                (bar.AddDrawer("Things", icons[2]), Items(things.Select(static entry => entry.Template), pictures), depth));
    }

    /// <summary>Who was finished since is here, too.</summary>
    private static IEnumerable<Figure> Everybody => new[] { typeof(Heroes), typeof(People), typeof(Animals), typeof(Villains) }
        .SelectMany(static group => OwnTypes.FieldsOf(group, BindingFlags.Public | BindingFlags.Static))
        .Select(static figure => figure.GetValue(null))
        .OfType<Figure>();

    /// <summary>
    /// Zip stops at the shorter list, so a template without a picture would be missing from its
    /// drawer without any error.
    /// </summary>
    private static List<ActorCollectionItemVo> Items(IEnumerable<SceneObject> templates, Sprite[] pictures) =>
        [.. templates.Zip(pictures, static (template, picture) => new ActorCollectionItemVo { actor = template.Get<MonoActor>(), sprite = picture })];

    /// <summary>What friends make when they are tapped: heroes fetch bricks, children throw them, and adults have baked something, once.</summary>
    private static void AddGifts(Scene scene, SceneObject services, BuildYourOwnController wall)
    {
        // Template is made once per kind and then kept, so heroes, children and the drawer icon
        // share the same objects. Whoever changes one changes it for all of them.
        List<SceneObject> bricks = [BrickShapes.One.Template, BrickShapes.Two.Template, BrickShapes.Four.Template];
        // A fallback among the random reactions, with a weight that counts only against the others
        // in that list. It asks for Idle, so a hero who is busy fetches nothing.
        services.Get<NewTapBehavioursActivityComponent>()!.randomTapReactionFallback.Add(new()
        {
            weight = 4,
            tapReaction = services.Add<KippoFwishBrickGrabReaction>(it =>
            {
                it.bapByoController = wall;
                it.bricks = bricks;
                it.colors = [.. DrawerBricks.Colours];
                it.mustHaveTraits = [Traits.Hero, Traits.Idle];
            }),
        });

        // The two filters shut each other out: this one demands Child, the one for adults forbids
        // it. Somebody who is both Civilian and Child therefore throws bricks and never brings a
        // cupcake.
        SceneObject children = AddMaker(scene, IBuildAndPlaySpawnLimitService.SpawnType.Brick, recycle: true,
            mustHave: [Traits.Child], cannotHave: []);
        children.Add<BuildAndPlayRandomBrickSpawner>(it => (it.bricks, it.colors, it.bapByoController) = (bricks, [.. DrawerBricks.Colours], wall));
        SceneObject adults = AddMaker(scene, IBuildAndPlaySpawnLimitService.SpawnType.Prop, recycle: false,
            mustHave: [Traits.Civilian], cannotHave: [Traits.Child]);
        adults.Add<BuildAndPlayActorSpawner>(it => it.actorToSpawn = Thing.Make(Food.Cupcake, Traits.Food).Get<MonoActor>());
    }

    /// <summary>
    /// Makes an object that reacts to taps on matching actors, but leaves out what it spawns: the
    /// caller must add a spawner to the returned object.
    /// </summary>
    private static SceneObject AddMaker(Scene scene, IBuildAndPlaySpawnLimitService.SpawnType what, bool recycle,
        List<Trait> mustHave, List<Trait> cannotHave)
    {
        SceneObject maker = scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = (mustHave, cannotHave));
        maker.Add<PlayUnitEphemeralBehaviourQuest>(quest => quest.behaviourDescriptor = Can.Laugh);
        // One object plays three roles, as filter of actors, as quest for the laugh and as
        // spawner, so all three references point to it.
        maker.Add<BAPSpawnItemOnActorTapActivity>(it =>
        {
            (it.initialActorFilterObject, it.reactionQuestObject, it.itemSpawnerObject) = (maker, maker, maker);
            // A second filter, apart from the one for who somebody is: it looks at what they are
            // doing, so only idle actors give something.
            it.stateActorFilterObject = scene.FilterFor(Traits.Idle);
            (it.spawnType, it.recycleActors, it.shouldTurnTo) = (what, recycle, false);
            (it.spawnOriginAnchor, it.spawnOffset, it.spawnSoundGroup) = ("drag", new Vector3(0, 0.5f, 0), "sfx_pop");
            it.spawnParticles = Particles.Sparkle.Get<ParticleSystem>();
        });
        return maker;
    }

    /// <summary>How much the scene can carry, who comes back instead of a new one, and how one says hello and goodbye.</summary>
    private static void AddSupply(SceneObject services, BapUIController bar)
    {
        services.Add<BuildAndPlaySpawnLimitService>();
        services.Add<HooverActors>(hoover => hoover.uiController = bar);
        services.Add<ActorCacheInstaller>();
        services.Add<GreetingAfterSpawnedSuggester>();
        services.Add<GhettoBlasterController>();
        // The trail and the dust are handed over here, since the activity has no pictures of its
        // own in this code.
        services.Add<FlickDestroyActivity>(flick => (flick.trailVfx, flick.dustVfx) = (Trail, Particles.DustPuff.Get<ParticleSystem>()));
    }
}

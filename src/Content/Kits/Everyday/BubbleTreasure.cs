/*
 * Keeps one collectable star after another coming. AddTo sets up an object with the filter for
 * heroes, the collecting activity and GivesTreasures, and beneath it a second activity for
 * treasures that lie idle. When it starts, GivesTreasures places a bubble, an area around it and a
 * star, and hands all three to the collecting activity. Once the star loses its Objective trait
 * there is a burst of stars, and after a pause the next one is placed.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Everyday;
using Bravonauts.Handling;
using Bravonauts.Missions;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A star in a bubble up in the air. A hero whom the child lifts there gets it; then the next one appears elsewhere.</summary>
public static class BubbleTreasure
{
    public static SceneObject AddTo(Scene scene, Color star, params List<Vector3> places)
    {
        SceneObject treasure = scene.Create("Bubble treasure");
        treasure.Add<TraitBasedActorFilter>(it => it.mustHaveAll.Add(Traits.Hero));
        // The treasure object itself is the filter object, since the filter for heroes sits on it.
        treasure.Add<CollectObjectiveActivity>(it =>
        {
            (it.rescuerActorFilterObject, it.collectedObjectiveSoundGroup) = (treasure, "sfx_balloon_pop");
            it.casterTraitFilter.cannotHaveAnyTraits.Add(Traits.DragActivity);
        });
        // One star serves as template for all; PlaceNext spawns a copy each time.
        treasure.Add<GivesTreasures>(it =>
            (it.places, it.thing) = (places, Thing.Make(Star(star), Traits.Treasure, Traits.Objective).Get<MonoActor>()));
        SceneObject lying = new("Lying about", treasure.Transform);
        // Both traits are asked for, so a treasure counts only while it is idle.
        lying.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Treasure, Traits.Idle]);
        lying.Add<DestroyActorQueueActivity>(it =>
        {
            it.actorSourceObject = lying;
            it.mappings.Add(new() { destructionParticle = Particles.Stars.Get<ParticleSystem>() });
        });
        return treasure;
    }

    /// <summary>In a method of its own, since a model outlasts its scene, and would know all that is named beside it.</summary>
    private static Model Star(Color color) => new("Treasure star", make =>
    {
        make.IsOffGround = true;
        make.Cutout(Outlines.Star(0.34f), 0.16f, default, color, round: 0.06f);
    });
}

/// <summary>Puts one treasure after the other into its place.</summary>
internal sealed class GivesTreasures : Component
{
    private const float SecondsBetween = 6;
    private const float Radius = 0.75f;

    private static readonly Model Bubble = new("Bubble", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Glass;
        make.Ball(Radius, default, Bright.White);
    });

    /// <summary>
    /// Needs at least one place: with none, the remainder in PlaceNext divides by zero.
    /// </summary>
    public List<Vector3> places = [];
    [Required] public MonoActor? thing;

    /// <summary>
    /// Only ever grows; the remainder brings it back to the first place. With three places the
    /// fourth star has index 3 % 3 = 0.
    /// </summary>
    private int next;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => PlaceNext();

    private void PlaceNext()
    {
        Vector3 place = places[next++ % places.Count];
        SceneObject bubble = Bubble.AddTo(SceneObject.Scene!, place);
        // A child of the bubble, so it goes when the bubble goes, and on a layer of its own so
        // that the large box doesn't catch rays meant for the bubble.
        SceneObject around = new("Around", bubble.Transform) { Layer = Layers.IgnoreRays };
        MonoArea area = around.Add<MonoArea>(it =>
        {
            // As wide and high as the bubble but 8 deep, so that a hero needn't be at exactly its
            // depth.
            it.areaCollider = around.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2 * Radius, 2 * Radius, 8), true));
            it.additonalAnchorsToCheck = ["drag", "hold"];
        });
        bubble.MakeTouchable();
        bubble.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_balloon_rub", new Vector3(0.12f, -0.12f, 0.12f)));
        CollectObjectiveActivity collecting = Get<CollectObjectiveActivity>()!;
        // Lower by 0.34, the measure of the star's outline, and turned half round.
        MonoActor made = thing!.Spawn(place - new Vector3(0, 0.34f, 0), Rotations.FromEuler(0, 180, 0));
        castingService.RegisterActor(made, collecting);
        collecting.SetObjective(made, bubble, area);

        // Not when the bubble has gone: it also goes with the whole scene.
        Observable<bool> taken = made.GetTrait(Traits.Objective).SkipWhile(static waits => !waits).Where(static waits => !waits).Take(1);
        // A trait that isn't set yet also reads false, hence the SkipWhile: of false, true, false
        // only the last one counts, and only once.
        taken.Subscribe(_ => Particles.Stars.Spawn(place, Quaternion.Identity)).AddTo(this);
        // Each star arranges for its successor. Bound to this component, so a pause still running
        // ends with it and places nothing more.
        taken.SelectMany(_ => After.Seconds(SecondsBetween)).Subscribe(_ => PlaceNext()).AddTo(this);
    }
}

/*
 * Checks how areas notice actors, lend them traits and answer questions about who is where. Build
 * adds the area service to the scene, AddArea makes trigger boxes, and Put moves an actor and then
 * lets the stage run so that the area can notice. Changes of place are seen only after stage time
 * has passed, so every check on them follows a run or a step. The tests go from single areas to
 * the service, then to the filters and the shadow that depend on them.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Areas;

public sealed class AreaTests : CastingTest
{
    private readonly Trait water = new() { Name = "Water" };
    private readonly Trait wet = new() { Name = "Wet" };

    [Fact]
    public void Who_comes_into_an_area_carries_its_traits_until_it_leaves()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // The box reaches one unit from its centre each way, so this pond covers x from 4 to 6 and
        // y from 0 to 2; the origin lies outside.
        MonoArea pond = AddArea(new Vector3(5, 1, 0), wet);
        var told = new List<string>();
        pond.ActorEntrances().Subscribe(actor => told.Add($"in {actor.Name}"));
        pond.ActorExits().Subscribe(actor => told.Add($"out {actor.Name}"));
        Stage.Run(0.2f);
        Assert.Empty(told);

        Put(kippo, new Vector3(5, 0.5f, 0));
        Assert.True(kippo.Has(wet));
        Assert.Same(pond, Service.GetAreaContainingActor(kippo));

        Put(kippo, Vector3.Zero);
        Assert.False(kippo.Has(wet));
        Assert.Equal(["in Kippo", "out Kippo"], told);
    }

    [Fact]
    public void The_place_of_somebody_who_is_gone_is_free()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(5, 0.5f, 0));
        MonoArea pond = AddArea(new Vector3(5, 1, 0), wet);
        Stage.Run(0.2f);
        IArea? lastSeen = null;
        // Asks during the destruction itself: the service must still name the pond then, and the
        // pond must be empty only afterwards.
        kippo.OnDestroyed.Subscribe(_ => lastSeen = Service.GetAreaContainingActor(kippo));
        kippo.DestroyIt();
        Stage.Run(0.2f);
        Assert.Same(pond, lastSeen);
        Assert.Empty(pond.ContainedActors);
    }

    [Theory]
    [InlineData(false, "drag", true)]
    [InlineData(true, "drag", false)]
    [InlineData(false, "base", false)]
    public void Further_anchors_count_as_the_actor(bool allOfThem, string anchor, bool isInside)
    {
        // Its head reaches into the area, its feet don't.
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // Covers heights 1 to 3 while the actor stands at 0. In the second case the only listed
        // anchor is inside, yet the actor is not counted, so requiring all anchors means that its
        // own position must be inside as well.
        MonoArea sky = AddArea(new Vector3(0, 2, 0));
        sky.additonalAnchorsToCheck.Add(anchor);
        sky.requireAllAdditionalAnchors = allOfThem;
        Stage.Run(0.2f);
        Assert.Equal(isInside, sky.ContainedActors.Contains(kippo));
    }

    [Fact]
    public void The_service_answers_in_order_of_registration_and_forgets_destroyed_areas()
    {
        MonoArea lake = AddArea(new Vector3(5, 1, 0));
        MonoArea shore = AddArea(new Vector3(6, 1, 0));
        Stage.Step();
        // The lake covers x from 4 to 6 and the shore 5 to 7, so 5.5 lies in both and the order of
        // the answer matters.
        var both = new Vector3(5.5f, 1, 0);
        Assert.Equal([lake, shore], Service.GetAreasByPosition(both));
        // The point lies in neither area; the shore's centre is 3 units away and the lake's 4.
        Assert.Same(shore, PlaySet.FindAll<MonoAreaService>().Single().GetClosestAreaToPosition(new Vector3(9, 1, 0)));

        lake.Destroy();
        Stage.Step();
        Assert.Same(shore, Service.GetAreaByPosition(both));
    }

    [Fact]
    public void Filters_judge_actors_by_where_they_are()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(5, 0.5f, 0));
        MonoActor twirlo = AddActor("Twirlo", Vector3.Zero);
        MonoArea pond = AddArea(new Vector3(5, 1, 0));
        pond.areaTraits.Add(water);
        SceneObject filters = PlaySet.Create("Filters");
        var inPond = filters.Add<InAreaActorFilter>(filter => filter.areaObject = pond.SceneObject);
        var dry = filters.Add<AreaTraitBasedActorFilter>(filter => filter.areaCannotHaveAnyTraits.Add(water));
        // Exactly one actor must be in the pond. The filter judges the count and not who is asked,
        // so both actors get the same answer.
        var alone = filters.Add<AreaFilledActorFilter>(filter => (filter.area, filter.minRequired, filter.maxAllowed) = (pond, 1, 1));
        // Looks at its own configured actor, so Twirlo is allowed too as long as Kippo is in the
        // pond.
        var kippoThere = filters.Add<SpecificActorInAreaFilter>(filter => (filter.area, filter.actor) = (pond, kippo));
        Stage.Run(0.2f);

        Assert.Equal([true, false], Ask(inPond, kippo, twirlo));
        // Twirlo stands in no area at all, and that counts as being free of the forbidden trait.
        Assert.Equal([false, true], Ask(dry, kippo, twirlo));
        Assert.Equal([true, true], Ask(alone, kippo, twirlo));
        Assert.Equal([true, true], Ask(kippoThere, kippo, twirlo));

        // Nobody waits for somebody who has gone for good.
        kippo.SceneObject.Destroy();
        Stage.Step();
        // The count has dropped from one to zero, below minRequired, so even Twirlo is refused.
        Assert.False(alone.IsAllowed(twirlo));
    }

    [Fact]
    public void No_shadow_lies_on_water()
    {
        AddArea(new Vector3(5, 1, 0)).areaTraits.Add(water);
        SpriteRenderer blot = new SceneObject("Shadow").Add<SpriteRenderer>();
        MonoActor duck = AddActor("Duck", Vector3.Zero,
            it => it.Add<ActorShadowComponent>(shadow => (shadow.shadowPrefab, shadow.hideInAreasWithTraits) = (blot, [water])));
        Stage.Run(0.2f);
        // Single fails unless the play-set holds exactly one sprite renderer, so the duck must
        // have one shadow and no more.
        SpriteRenderer shadow = PlaySet.FindAll<SpriteRenderer>().Single();
        Assert.True(shadow.Enabled);
        Put(duck, new Vector3(5, 0.1f, 0));
        Assert.False(shadow.Enabled);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Areas").Add<MonoAreaService>();
    }

    private static bool[] Ask(IActorFilter filter, params IActor[] actors) => Array.ConvertAll(actors, filter.IsAllowed);

    private IAreaService Service => PlaySet.Container.Require<IAreaService>();

    /// <summary>Two units wide, high and deep.</summary>
    private MonoArea AddArea(Vector3 center, params Trait[] actorTraits)
    {
        SceneObject area = PlaySet.Create("Area", center);
        BoxCollider box = area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2), true));
        // The given traits are those lent to visitors; traits of the area itself go into
        // areaTraits, which a test fills separately.
        return area.Add<MonoArea>(area =>
        {
            area.areaCollider = box;
            area.actorTraits.AddRange(actorTraits);
        });
    }

    /// <summary>
    /// Moves the actor at once and then runs 0.2 s, so callers can check entrances and exits
    /// directly after it.
    /// </summary>
    private void Put(MonoActor actor, Vector3 place)
    {
        actor.Transform.Position = place;
        Stage.Run(0.2f);
    }
}

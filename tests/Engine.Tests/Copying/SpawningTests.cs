/*
 * Checks what Spawn copies from a template and what the copy goes on sharing with it. Templates
 * are made with new SceneObject instead of Scene.Create, and the first test shows such a template
 * asleep while its copy is awake. Holder has fields of the kinds that copying must tell apart, and
 * its OnWake notes the value it finds, which reveals what was set before waking.
 */
using System.Numerics;

namespace Engine.Tests.Copying;

public sealed class SpawningTests : StageTest
{
    [Fact]
    public void References_inside_the_tree_point_into_the_copy_and_others_stay()
    {
        SceneObject outside = Scene.Create("Sun");
        var template = new SceneObject("Hero");
        var hand = new SceneObject("Hand", template.Transform);
        var asset = new Kind { Name = "Hero" };
        template.Add<Holder>(holder =>
        {
            holder.hand = hand.Transform;
            holder.reach = [hand.Transform];
            holder.other = outside;
            holder.kind = asset;
            holder.slots.Add(new Slot { place = hand.Transform, size = 3 });
            holder.shown = 7;
            holder.pockets = new(StringComparer.OrdinalIgnoreCase) { ["Left"] = hand.Transform };
        });

        // Called on a component, Spawn copies the whole tree and returns the counterpart of that
        // component.
        Holder copy = template.Get<Holder>()!.Spawn(new Vector3(1, 2, 3), Quaternion.Identity);
        // Changed in the copy only: the template's 3, checked below, proves that the slots
        // themselves are copied and not just their list.
        copy.slots[0].size = 4;

        Assert.Equal("Hero(Clone)", copy.SceneObject.Name);
        Assert.Same(copy.SceneObject.Find("Hand")!.Transform, copy.hand);
        Assert.Same(copy.hand, copy.reach[0]);
        Assert.Same(copy.hand, copy.slots[0].place);
        // Stored as "Left" and read as "left", so the copied dictionary must have kept its
        // comparer too.
        Assert.Same(copy.hand, copy.pockets["left"]);
        // The sun lies outside the copied tree and the kind is a DataAsset, so both references
        // stay as they were.
        Assert.Same(outside, copy.other);
        Assert.Same(asset, copy.kind);
        Assert.Equal(7, copy.ShownSecret);
        Assert.Equal(0, copy.Secret);
        Assert.Equal(3, template.Get<Holder>()!.slots[0].size);
        // With a shared subject, whoever listens to the copy would also hear the template.
        Assert.NotSame(template.Get<Holder>()!.tapped, copy.tapped);
        Assert.True(copy.IsAwake);
        Assert.False(template.Get<Holder>()!.IsAwake);
    }

    [Fact]
    public void A_copy_can_be_prepared_before_it_wakes_and_keeps_the_templates_scale()
    {
        Transform shelf = Scene.Create("Shelf").Transform;
        shelf.LocalScale = new Vector3(2);
        var template = new SceneObject("Cup");
        template.Transform.LocalScale = new Vector3(0.5f);
        template.Add<Holder>();

        Holder copy = template.Get<Holder>()!.Spawn(new Vector3(4, 0, 0), Quaternion.Identity, shelf, holder => holder.shown = 9);

        // The last argument of Spawn runs before OnWake; if it ran later, OnWake would have noted
        // the template's 0.
        Assert.Equal(9, copy.ShownWhenWaking);
        // The local scale stays 0.5 although the shelf doubles it, while the place handed to Spawn
        // is meant in the world: x is 4, not 8.
        Assert.Equal(new Vector3(0.5f), copy.Transform.LocalScale);
        Assert.Equal(new Vector3(4, 0, 0), copy.Transform.Position);
    }

    [Fact]
    public void A_copy_has_the_same_colours_and_may_change_its_own()
    {
        var template = new SceneObject("Balloon");
        template.Add<SpriteRenderer>().Overrides.SetColor("_Color", Color.Red);

        Renderer copy = template.Spawn().Get<Renderer>()!;
        Assert.Equal(Color.Red, copy.Overrides.GetColor("_Color"));
        copy.Overrides.SetColor("_Color", Color.Blue);
        Assert.Equal(Color.Red, template.Get<Renderer>()!.Overrides.GetColor("_Color"));
    }

    private sealed class Kind : DataAsset;

    /// <summary>
    /// Neither component nor asset, so a copied Holder needs slots of its own.
    /// </summary>
    [Authored]
    private sealed class Slot
    {
        public Transform? place;
        public int size;
    }

    private sealed class Holder : Component
    {
        public Transform? hand;
        public SceneObject? other;
        public Kind? kind;
        public Transform[] reach = [];
        public List<Slot> slots = [];
        public Dictionary<string, Transform> pockets = [];
        public R3.Subject<int> tapped = new();

        /// <summary>
        /// Not public, and still expected to reach the copy, as 7 in the first test.
        /// </summary>
        [Authored]
        internal int shown;

        public int ShownSecret => shown;

        public int Secret { get; set; }

        public int ShownWhenWaking { get; private set; }

        protected internal override void OnWake()
        {
            ShownWhenWaking = shown;
            Secret = 0;
        }
    }
}

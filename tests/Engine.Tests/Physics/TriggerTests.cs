/*
 * Pins down when trigger colliders report that they meet, stay together and part, both through
 * ITriggerListener and through the streams. Box places a collider, an Ear writes down in order
 * what its object is told, and PassSteps lets physics run before the list is compared. The
 * transcript depends on how many steps pass between two changes, so a step count and the expected
 * list have to be altered together.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Physics;

public sealed class TriggerTests : StageTest
{
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void Both_sides_hear_enter_every_stay_and_exit_with_or_without_bodies(bool hasBody, bool areBothTriggers)
    {
        Collider area = Box("Area", Vector3.Zero, isTrigger: true);
        Collider visitor = Box("Visitor", new Vector3(9, 0, 0), areBothTriggers);
        if (hasBody)
        {
            visitor.SceneObject.Add<Body>(body => body.isKinematic = true);
        }

        var heardByArea = area.SceneObject.Add<Ear>();
        var heardByVisitor = visitor.SceneObject.Add<Ear>();
        List<string> streamed = [];
        area.TriggerEnter.Subscribe(other => streamed.Add("enter " + other.SceneObject.Name));
        PassSteps(3);
        Assert.Empty(heardByArea.Told);

        visitor.Transform.Position = new Vector3(0.5f, 0, 0);
        PassSteps(100);
        visitor.Transform.Position = new Vector3(5, 0, 0);
        PassSteps(2);
        visitor.Transform.Position = new Vector3(0.5f, 0, 0);
        PassSteps(1);

        // The step that finds the meeting tells enter and no stay, so 100 steps give one enter and
        // 99 stays. Parting is told once, though two steps pass.
        Assert.Equal(["enter Visitor", .. Enumerable.Repeat("stay Visitor", 99), "exit Visitor", "enter Visitor"], heardByArea.Told);
        Assert.Equal(heardByArea.Told.Select(told => told.Replace("Visitor", "Area")), heardByVisitor.Told);
        Assert.Equal(["enter Visitor", "enter Visitor"], streamed);
    }

    [Fact]
    public void The_parts_of_one_thing_and_layers_kept_apart_do_not_meet()
    {
        SceneObject actor = Scene.Create("Actor");
        actor.Add<Body>(body => body.isKinematic = true);
        var heard = actor.Add<Ear>();
        // The body on Actor joins both child boxes into one thing: they overlap but do not meet,
        // and what Hand meets is told to the Ear on Actor. Trunk is no trigger, so Ghost gives a
        // single enter.
        Box("Hand", Vector3.Zero, isTrigger: true).Transform.SetParent(actor.Transform);
        Box("Trunk", Vector3.Zero, isTrigger: false).Transform.SetParent(actor.Transform);
        Collider ghost = Box("Ghost", Vector3.Zero, isTrigger: false);
        ghost.SceneObject.Layer = Layers.Named("Ghosts");
        Stage.Get<PhysicsWorld>().Collisions.Set("Ghosts", "Default", false);
        PassSteps(2);
        Assert.Empty(heard.Told);

        ghost.SceneObject.Layer = Layers.Default;
        PassSteps(1);
        Assert.Equal(["enter Ghost"], heard.Told);
    }

    [Fact]
    public void Switching_a_collider_off_is_silent_and_on_again_a_new_meeting()
    {
        Collider area = Box("Area", Vector3.Zero, isTrigger: true);
        Collider visitor = Box("Visitor", Vector3.Zero, isTrigger: false);
        var heard = area.SceneObject.Add<Ear>();
        PassSteps(1);
        // Disabling tells no exit, so the second enter follows directly on the first. Shrinking to
        // nothing does end the meeting with an exit.
        visitor.Enabled = false;
        PassSteps(2);
        visitor.Enabled = true;
        PassSteps(1);
        visitor.Transform.LocalScale = Vector3.Zero;
        PassSteps(2);
        Assert.Equal(["enter Visitor", "enter Visitor", "exit Visitor"], heard.Told);
    }

    [Fact]
    public void Who_is_switched_off_and_on_by_a_listener_is_met_anew_before_anything_else_is_told()
    {
        Collider area = Box("Area", Vector3.Zero, isTrigger: true);
        Collider visitor = Box("Visitor", Vector3.Zero, isTrigger: false);
        // The tuple assigns from left to right, so the visitor goes off and on again within the
        // listener. The next thing the Ear hears is then a fresh enter in place of a stay.
        area.TriggerStay.Take(1).Subscribe(_ => (visitor.Enabled, visitor.Enabled) = (false, true));
        var heard = area.SceneObject.Add<Ear>();
        PassSteps(3);
        Assert.Equal(["enter Visitor", "enter Visitor"], heard.Told.Take(2));
    }

    [Fact]
    public void A_listener_may_end_the_other_and_nobody_hears_of_it_any_more()
    {
        Collider mouth = Box("Mouth", Vector3.Zero, isTrigger: true);
        // Destroying the apple from within the enter stops the telling there: neither the Ear
        // added later to the mouth nor the apple's own gets a word.
        mouth.TriggerEnter.Subscribe(eaten => eaten.SceneObject.Destroy());
        var late = mouth.SceneObject.Add<Ear>();
        Collider apple = Box("Apple", Vector3.Zero, isTrigger: false);
        var heardByApple = apple.SceneObject.Add<Ear>();
        PassSteps(3);
        Assert.Empty(late.Told);
        Assert.Empty(heardByApple.Told);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_fast_thing_is_noticed_between_two_steps(bool isFast)
    {
        Collider target = Box("Target", Vector3.Zero, isTrigger: true);
        var heard = target.SceneObject.Add<Ear>();
        Collider ball = Scene.Create("Ball", new Vector3(-20, 0, 0)).Add<SphereCollider>(sphere => sphere.isFast = isFast);
        // One step sees the ball at -20 first, so the jump to 20 falls between two steps and at
        // neither of them does the ball overlap the target.
        PassSteps(1);
        ball.Transform.Position = new Vector3(20, 0, 0);
        PassSteps(3);
        Assert.Equal(isFast ? ["enter Ball", "exit Ball"] : [], heard.Told);
    }

    [Fact]
    public void A_warm_crowd_costs_no_memory()
    {
        List<Transform> crowd = [];
        for (int i = 0; i < 50; i++)
        {
            Box("Area", new Vector3(i * 3, 0, 0), isTrigger: true);
            crowd.Add(Box("Visitor", new Vector3(i * 3, 0, 0), isTrigger: false).Transform);
        }

        void Move()
        {
            foreach (Transform visitor in crowd)
            {
                // The heights swing between -1 and 1, which keeps the visitors moving from frame
                // to frame, while a spacing of 3 keeps them clear of the neighbouring areas.
                visitor.Position = new Vector3(visitor.Position.X, MathF.Sin(Stage.Clock.Frame * 0.1f), 0);
            }

            Stage.Step();
        }

        // A long run-up lets lists reach their lasting size before garbage is counted.
        for (int i = 0; i < 200; i++)
        {
            Move();
        }

        long garbage = Garbage.Of(() =>
        {
            for (int i = 0; i < 60; i++)
            {
                Move();
            }
        });
        Assert.InRange(garbage, 0, 100);
    }

    private Collider Box(string name, Vector3 place, bool isTrigger) => Scene.Create(name, place).Add<BoxCollider>(box => box.IsTrigger = isTrigger);

    private void PassSteps(int count)
    {
        // Counts by the physics clock, since a frame need not hold exactly one physics step. Whole
        // frames are run until at least count steps have passed; a count of zero runs none.
        for (long last = Stage.Clock.PhysicsSteps + count; Stage.Clock.PhysicsSteps < last;)
        {
            Stage.Step();
        }
    }

    private sealed class Ear : Component, ITriggerListener
    {
        public List<string> Told { get; } = [];

        public void OnTriggerEnter(Collider other) => Told.Add("enter " + other.SceneObject.Name);

        public void OnTriggerStay(Collider other) => Told.Add("stay " + other.SceneObject.Name);

        public void OnTriggerExit(Collider other) => Told.Add("exit " + other.SceneObject.Name);
    }
}

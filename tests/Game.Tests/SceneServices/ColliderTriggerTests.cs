/*
 * Drives a RigidbodyColliderTrigger with kinematic balls and writes what its streams tell into one
 * list, so the order across streams is checked too. A ball is let in, moved away, and then the
 * trigger is stopped. Streams that were not asked for, or that have been stopped, answer a
 * subscriber by ending at once.
 */
using System.Numerics;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Tests.SceneServices;

public sealed class ColliderTriggerTests : StageTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void It_tells_whose_collider_comes_in_and_ends_when_it_is_stopped()
    {
        SceneObject gate = Scene.Create("Gate");
        gate.Add<BoxCollider>(box => (box.IsTrigger, box.Center) = (true, new Vector3(0, 50, 0)));
        // The second box sits at the gate itself, where the balls start; the first is 50 units up
        // and out of their reach.
        gate.Add<BoxCollider>(box => box.IsTrigger = true);
        RigidbodyColliderTrigger trigger = gate.Add<RigidbodyColliderTrigger>(made =>
        {
            made.layer = Layers.Mask("Guests");
            made.DoOnEnter = made.DoOnEnterSelf = made.DoOnExit = true;
        });
        trigger.OnEnter.Subscribe(body => heard.Add($"in {body.SceneObject.Name}"), _ => heard.Add("end"));
        trigger.OnEnterSelf.Subscribe(body => heard.Add($"self {body.SceneObject.Name}"));
        trigger.OnExit.Subscribe(body => heard.Add($"out {body.SceneObject.Name}"));
        // DoOnStay is not set, so this stream ends on subscription, which puts "not chosen" first
        // in the list.
        trigger.OnStay.Subscribe(_ => heard.Add("stay"), _ => heard.Add("not chosen"));

        Body guest = AddBall("Guest", "Guests");
        AddBall("Stranger", "Default");
        Stage.Run(0.1f);
        guest.Transform.Position = new Vector3(9, 0, 0);
        Stage.Run(0.1f);
        trigger.Stop();
        trigger.OnEnter.Subscribe(_ => { }, _ => heard.Add("still ended"));

        Assert.Equal(["not chosen", "in Guest", "out Guest", "end", "still ended"], heard);
    }

    /// <summary>Its collider hangs on a part of it.</summary>
    private Body AddBall(string name, string layer)
    {
        SceneObject ball = Scene.Create(name);
        Body body = ball.Add<Body>(body => body.isKinematic = true);
        SceneObject shell = Scene.Create("Shell", ball.Transform);
        // The layer is set on the shell, not on the ball, so the mask must be compared with the
        // collider's object while the Body told is the one above it.
        shell.Layer = Layers.Named(layer);
        shell.Add<SphereCollider>();
        return body;
    }
}

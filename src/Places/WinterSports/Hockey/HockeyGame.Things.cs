/*
 * Makes the bodies that glide on the ice, the areas that bound them, and the rules for which
 * layers touch. Pucks, player discs and goalkeepers all go through AddBody, which gives them the
 * same collider, physics, sounds and ice marks, and differ in layer, radius, mass and drag. They
 * are made at Waiting, away from the rink, and a room made by AddArea has to exist before them.
 */
using Bravonauts.Content;
using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>What glides over the ice, and where.</summary>
internal sealed partial class HockeyGame
{
    private const string Pucks = "Pucks";
    private const string Skaters = "Skaters";
    private const string GoalMouth = "Goal mouth";

    /// <summary>How high all glide.</summary>
    private const float OnIce = 0.04f;
    /// <summary>
    /// Serves both as the collider's radius and as the margin of the pucks' room, so a change moves
    /// both.
    /// </summary>
    private const float PuckRadius = 0.36f;
    private const float SkaterRadius = 0.62f;

    /// <summary>Heroes walk about on their own feet, and only pucks count in the goal.</summary>
    private void KeepApart()
    {
        LayerMatrix touches = scene.Stage.Get<PhysicsWorld>().Collisions;
        foreach (string walking in (ReadOnlySpan<string>)["Actors", "Default"])
        {
            touches.Set(Pucks, walking, false);
            touches.Set(Skaters, walking, false);
        }

        // Goalkeepers and discs carry an IcePhysicsBody too, which is what the goal trigger looks
        // for, so without this they could count as pucks.
        touches.Set(GoalMouth, Skaters, false);
    }

    /// <summary>
    /// The size is flat: its Y becomes the depth along z, and the box is 2 high. As a trigger it
    /// pushes nothing away.
    /// </summary>
    private BoxCollider AddArea(string name, Vector3 at, Vector2 size) => new SceneObject(name, rink.Transform, at) { Layer = Layers.IgnoreRays }
        .Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(size.X, 2, size.Y), true));

    private IcePhysicsBody AddPuck(string name, BoxCollider room)
    {
        SceneObject puck = scene.Create(name, Waiting);
        HockeyModels.Puck.Make(puck.Transform).Add<WobblesToInvite>();
        puck.AddTouchBox(new Vector3(0, 0.2f, 0), new Vector3(1.1f, 0.5f, 1.1f));
        // This adds the SphereCollider, so it has to come before the collider is looked up below.
        IcePhysicsBody body = AddBody(puck, Pucks, room, PuckRadius, mass: 0.4f, drag: 0.55f);

        // However hard it is shot, it counts in the goal.
        puck.Get<SphereCollider>()!.isFast = true;
        return body;
    }

    private ActorPuckMapping AddDisc(Trait hero, Color color, BoxCollider room)
    {
        SceneObject disc = HockeyModels.Disc(color).AddTo(scene, Waiting);

        // Before the hero: a finger that takes the hero takes the disc.
        disc.AddTouchBox(new Vector3(0, 1.1f, -0.55f), new Vector3(1.1f, 2.1f, 0.3f));
        AddBody(disc, Skaters, room, SkaterRadius, mass: 1.6f, drag: 1.1f);
        // The name has to match the part made in HockeyModels.Disc.
        Transform feet = disc.Find("Feet")!.Transform;
        // Turns hero and stick together to face away from the goal: a stick end at x 0.42, z 0.5
        // comes to x -0.42, z -0.5.
        feet.LocalEulerAngles = new Vector3(0, 180, 0);
        return new ActorPuckMapping
        {
            actorTrait = hero,
            playerPeg = feet.SceneObject.Add<MonoSnapPeg>(peg =>
            (peg.allowsProps, peg.peggedTrait) = (false, Traits.Skating))
        };
    }

    private static IcePhysicsBody AddBody(SceneObject thing, string layer, BoxCollider room, float radius, float mass, float drag)
    {
        thing.Layer = Layers.Named(layer);
        thing.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_puck_hit", default));
        // The centre is 0.3 up for all, so bodies on the ice meet level and push each other
        // sideways.
        thing.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, 0.3f, 0), radius));
        Body body = thing.Add<Body>(it =>
        {
            it.useGravity = false;
            // While kinematic it isn't moved by forces or pushes, so it stays where it waits.
            it.isKinematic = true;
            it.mass = mass;
            it.drag = drag;
            it.bounce = 0.6f;
            it.freeze = Freeze.Rotation | Freeze.PositionY;
        });
        // Needs the Body made above. The collision radius is half the collider's: 0.18 for a puck,
        // 0.31 for a disc.
        IcePhysicsBody gliding = thing.Add<IcePhysicsBody>(it =>
        {
            (it.rb, it.bounds, it.constrainedY) = (body, room, OnIce);
            (it.impactSound, it.collisionRadius) = ("sfx_bws_hockey_puck_hit", radius * 0.5f);
        });
        IceMarks.AddTo(gliding, radius * 0.8f);
        thing.Add<AudioSource>(it =>
        {
            it.clip = GameSounds.ClipIn("Places/WinterSports", "glide_loop");
            it.placed = true;
            it.loop = true;
            it.playOnWake = true;
            // The loop runs from the moment it wakes, so it has to begin silent.
            // IceBodyDynamicAudio is given 0.3 as the loudest.
            it.Volume = 0;
        });
        thing.Add<IceBodyDynamicAudio>(it => (it.propertyLerpSpeed, it.maxVolume) = (3, 0.3f));
        return gliding;
    }
}

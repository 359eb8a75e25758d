/*
 * Builds the three surprises of the digger's hole and hands them to one ExcavationSurprises
 * component on the hole. Each of the three private Add methods creates its own objects, wires them
 * into a surprise component and returns a new SceneEvent. That same event object is the link: it
 * is given both to the surprise and, through requestEvents, to the hole. Places that belong to the
 * hole are offsets from DiggerCorner.Hole, while the ride's other places are ground coordinates of
 * the site.
 */
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Three surprises that wait in the ground.</summary>
internal static class SurprisesCorner
{
    /// <summary>Where they ride and run: between the hole and the child, and beside the hole.</summary>
    private const float Front = -3.9f;

    private static readonly Figure Finder =
        People.Adult("Digby", Hats.Brimmed(Bright.Honey, Bright.Cherry), Bright.Toffee, Bright.Cream,
            Extras.Glasses(Bright.Ink)) with
        { Skin = Skins.Caramel };

    public static ExcavationSurprises AddTo(Scene scene, SceneObject hole, Animator truckDriver) => hole.Add<ExcavationSurprises>(it =>
    {
        it.surpriseRequestEvents = [AddMotorbike(scene), AddRabbit(scene), AddTreasure(scene)];
        it.truckDriver = truckDriver;
        it.sparkles = hole.AddParticles("Sparkles", new Vector3(0, 0.6f, 0), static sparks =>
        {
            sparks.SharedMaterial = EffectPictures.Twinkle;
            (sparks.loops, sparks.duration, sparks.bursts) = (false, 0.5f, [new ParticleBurst(22)]);
            sparks.towards = Vector3.UnitY;
            sparks.spread = (0, 60);
            sparks.speed = (1.5f, 4);
            sparks.radius = (0.3f, 1);
            (sparks.lifetime, sparks.size, sparks.spin) = ((0.5f, 1), (0.2f, 0.46f), (-90, 90));
        });
        it.surpriseDustCloud = hole.AddParticles("Cloud", new Vector3(0, 0.2f, 0), static dust =>
        {
            Particles.MakePuffs(dust);
            (dust.loops, dust.duration, dust.bursts) = (false, 0.5f, [new ParticleBurst(24)]);
            dust.towards = Vector3.UnitY;
            dust.spread = (10, 80);
            dust.speed = (1, 3.4f);
            dust.radius = (0.3f, 1);
            (dust.lifetime, dust.size) = ((0.6f, 1.2f), (0.3f, 0.8f));
            dust.startColors = new Gradient(Color.FromHex("F7E2B4"), Color.FromHex("D9B478"));
        });
    });

    private static SceneEvent AddMotorbike(Scene scene)
    {
        SceneEvent comes = new() { Name = "Starbrave comes" };
        // pathToEnd finishes at this same X and Z, so the motorbike is in place for the next ride.
        Vector3 start = new(SitePlaces.Left - 6, 0, Front);
        SceneObject bike = scene.Create("Motorbike", start);
        bike.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
        SceneObject machine = RearingMotorbike.AddTo(bike, leaning: bike);
        SceneObject seat = machine.Find("Seat")!;
        Doll hero = Doll.Add(Heroes.Starbrave, seat);
        // Waits 30 below the ground, out of sight. shieldStartPoint is made from this position,
        // and Show returns the shield there after each ride.
        Transform shield = ShieldStand.Shield(new RideColors(SiteLook.Blue, Bright.White, Bright.Cherry))
            .AddTo(scene, new Vector3(0, -30, 0)).Transform;
        Vector3 landing = DiggerCorner.Hole + new Vector3(3.6f, 0.45f, -1.3f);
        scene.Create("Starbrave's surprise").Add<StarbraveExcavationSurprise>(it =>
        {
            (it.motorbike, it.motorbikeAnimator, it.starbraveAnimator) =
                (bike.Transform, bike.Get<Animator>(), hero.Animator);
            (it.shield, it.handPeg, it.shieldStartPoint) = (shield, hero.Bones[Skeleton.HandLeft], scene.Point(shield.Position));
            (it.holeSurfacePoint, it.shieldLandingPoint) = (scene.Point(DiggerCorner.Hole + new Vector3(0, 0.4f, 0)), scene.Point(landing));
            // Sits 0.2 behind the back wheel and throws the puffs up and backwards, against the
            // way he rides.
            it.dustCloud = bike.AddParticles("Dust", new Vector3(0, 0.05f, -RearingMotorbike.BackWheel - 0.2f), static dust =>
            {
                Particles.MakePuffs(dust);
                dust.emits = false;
                dust.ratePerUnit = 3;
                dust.towards = new Vector3(0, 0.5f, -1);
                dust.spread = (0, 45);
                dust.speed = (0.6f, 2);
                (dust.lifetime, dust.size) = ((0.5f, 1), (0.2f, 0.5f));
                dust.startColors = new Gradient(Color.FromHex("F7E2B4"), Color.FromHex("D9B478"));
            });
            // Ends 0.7 short of the shield in X. He grips it 0.2 seconds later, and at 3.4 * 1.4 =
            // 4.76 units per second has then gone about 0.95 further.
            it.pathToPickUpShield = Way((-19, Front), (landing.X - 0.7f, landing.Z - 0.2f));
            it.pathToDustCloud = Way((-11.6f, -2.4f), (-10, -0.6f));
            it.pathToCoolPose = Way((-11, 0.5f), (-13, 0), (-14, -1.6f));
            it.pathToEnd = Way((-15.4f, -3.4f), (-19, Front), (start.X, Front));
            it.starbraveSurpriseSceneEvent = comes;
            it.motorBikeSpeed = 3.4f;
            // Somebody at (-10, 0, 0) goes to the second spot: its squared distance is 4 + 2.56 =
            // 6.56, against 10.76 for the first and more than 100 for the third.
            it.safeSpots = [scene.Point(new Vector3(-7.4f, 0, -2)), scene.Point(new Vector3(-8, 0, 1.6f)), scene.Point(new Vector3(-20.4f, 0, 1))];
            // From corner to corner: x from -22 to -9 and z from -5 to 1, which takes in the nodes
            // of the legs to the dust cloud and to the pose.
            it.actionArea = new Bounds(new Vector3(-22, -1, -5), new Vector3(-9, 3, 1));
        });
        return comes;

        List<Transform> Way(params ReadOnlySpan<(float X, float Z)> points)
        {
            List<Transform> way = [];
            foreach ((float x, float z) in points)
            {
                way.Add(scene.Point(new Vector3(x, 0, z)));
            }

            return way;
        }
    }

    private static SceneEvent AddRabbit(Scene scene)
    {
        SceneEvent comes = new() { Name = "A rabbit comes" };
        // Lowered by Depth, so that a height of Depth in the clip is the level of the hole.
        SceneObject burrow = scene.Create("Burrow", DiggerCorner.Hole - new Vector3(0, RabbitShow.Depth, 0));
        // The name must stay the one the clip uses for its bone, or the clip finds nothing to
        // move.
        var rabbit = new SceneObject("Rabbit", burrow.Transform);
        // A level of its own for the fixed turn and size, because the clip writes turn and stretch
        // to "Rabbit" itself and would overwrite them there.
        var figure = new SceneObject("Figure", rabbit.Transform);
        figure.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        figure.Transform.LocalScale = new Vector3(1.5f);
        Doll.Add(Animals.Rabbit, figure);
        burrow.Add<Animator>(it => it.controller = RabbitShow.Build());
        // On the same object as the Animator, since the clip calls methods of this component.
        burrow.Add<RabbitExacavationSurprise>(it => (it.rabbit, it.requestEvent) = (rabbit.Transform, comes));
        return comes;
    }

    private static SceneEvent AddTreasure(Scene scene)
    {
        SceneEvent comes = new() { Name = "A treasure comes" };
        Vector3 home = new(SitePlaces.Left - 14, 0, -3.2f);
        Vector3 hole = DiggerCorner.Hole;
        scene.Create("Treasure").Add<TreasuryExacavationSurprise>(it =>
        {
            (it.pickUpActor, it.treasuryChestPrefab, it.requestEvent) =
                (scene.AddGuest(Finder, home.X, home.Z), TreasureDig.Chest(Bright.Cherry).Get<MonoActor>(), comes);
            (it.startPoint, it.moveAwayTarget, it.spawnPoint) =
                (scene.Point(home), scene.Point(new Vector3(-4.6f, 0, -3.4f)), scene.Point(hole + new Vector3(3.2f, 0, -1.1f)));
            // An arc out of the hole: up to 2.6 above it, then down to spawnPoint, which must
            // therefore be set before this line.
            it.pathToFollow = [scene.Point(hole), scene.Point(hole + new Vector3(1.2f, 2.6f, -0.4f)),
                scene.Point(hole + new Vector3(2.6f, 1.6f, -0.9f)), it.spawnPoint];
            // Belongs to spawnPoint, so the dust rises where the path ends.
            it.dustParticles = it.spawnPoint!.SceneObject.AddParticles("Dust", default, static dust =>
            {
                Particles.MakePuffs(dust);
                dust.loops = false;
                dust.duration = 0.3f;
                dust.bursts = [new ParticleBurst(12)];
                dust.spread = (58, 80);
                dust.speed = (1.4f, 2.6f);
            });
            it.animationDelay = 1.4f;
        });
        return comes;
    }
}

/*
 * Sets up a guest with a balloon in the wind and gives a PHPTBalloonGuyActivity all it refers to.
 * AddTo makes the guest, the held balloon and an object for the corner, which carries the activity
 * and the wind and is the centre for measuring who is near. Points, path and wind are all offsets
 * from Place, so the scene moves as a whole when Place changes.
 */
using Bravonauts.Quests;

namespace Bravonauts.Places.PartyTower;

/// <summary>Beside the basket that flies to the sky, where the wind comes round the hut.</summary>
internal static class WindyCorner
{
    private const float Reach = 6;

    private static readonly Vector3 Place = new(10.3f, 0, 1.2f);

    public static void AddTo(Scene scene, Figure who, SceneObject crowd)
    {
        // A copy with one more trait; the figure that was passed in keeps its own list.
        MonoActor guest = scene.AddGuest(who with { Traits = [.. who.Traits, Traits.Resident] }, Place.X, Place.Z);
        MonoActor held = PartyBalloon.Make(TowerLook.Pink);
        scene.Add(held.SceneObject);
        SceneObject corner = scene.Create("Windy corner", Place);
        // At (13.3, 7, 5.2), high above the basket and a little behind it.
        Transform sky = scene.Point(Place + new Vector3(3, 7, 4));
        corner.Add<PHPTBalloonGuyActivity>(it =>
        {
            (it.balloonGuyActor, it.balloonActor) = (guest, held);
            it.wind = AddWind(corner);
            it.strugglingToPullTrait = Traits.HandUp;
            it.rightHandHoldPreset = new HoldPresetSo
            {
                Name = "Balloon in the right hand",
                whichArms = HoldPresetSo.Arms.Right,
                rightArmVerticalPercent = 50,
                rightArmHorizontalPercent = 60,
                rightArmVerticalParam = "rightArmVertical",
                rightArmHorizontalParam = "rightArmHorizontal",
            };
            // Unlike the held balloon, this one is not added to the scene here.
            it.balloonToReleasePrefab = PartyBalloon.Make(TowerLook.Lemon);
            // In the order of flight, each point higher than the last, from 2.4 up to 14, and
            // drifting right and back.
            it.releasePath = [.. ((Vector3[])[new(0.6f, 2.4f, 0), new(1.8f, 4, 1.4f), new(1.2f, 6.4f, 3.6f), new(4, 9, 7), new(3, 14, 12)])
                .Select(step => scene.Point(Place + step))];
            // Joins two filters: the crowd that the caller passes in, and being within Reach of
            // the corner.
            it.reactionActorFilterObject =
                scene.Carrier<AndActorFilterAdapter>(both =>
                    both.actorFilters = [crowd,
                        scene.Carrier<ProximityToTargetActorFilter>(near =>
                            (near.target, near.distanceFromTarget) = (corner.Transform, Reach))]);
            it.reactionRootQuestObject = scene.Carrier<LookAtQuest>(look => (look.lookTarget, look.lookDuration) = (sky, 2));
            it.turnToTarget = scene.Point(Place + new Vector3(-2, 0, -6));
            (it.previousScene, it.balloonSG) = ("PHPT_balloon", "sfx_Zbv_phpt_balloonhunt_windy_gust");
        });
    }

    /// <summary>Confetti that the party has left, blown past him.</summary>
    private static ParticleSystem AddWind(SceneObject corner) => corner.AddParticles("Wind", new Vector3(-2.4f, 1.4f, 0.4f), static wind =>
    {
        // Has to come first, as the lines below replace some of what it sets: no bursts, but a
        // steady seven pieces a second.
        Particles.MakeConfetti(wind);
        wind.bursts = [];
        wind.ratePerSecond = 7;
        // Turned to blow along X, from 2.4 left of the guest and slightly upwards. At a speed of 4
        // to 6 for 0.9 to 1.4 seconds, a piece covers about 3.6 to 8.4 and so gets past him.
        wind.Transform.LocalEulerAngles = new Vector3(-8, 90, 0);
        wind.spread = (0, 12);
        wind.radius = (0.2f, 1.4f);
        wind.speed = (4, 6);
        wind.gravity = 0;
        wind.lifetime = (0.9f, 1.4f);
    });
}

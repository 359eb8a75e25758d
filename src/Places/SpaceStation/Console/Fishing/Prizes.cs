/*
 * Makes the templates of what drifts in space: things in bubbles and stray aliens. Adrift wraps a
 * thing that is an actor itself, so the very same one can be handed to the station. Stray wraps a
 * mere doll and keeps a separate actor template for the arrival. Both get their bubble from
 * AddBubble, which also serves as the force field.
 */
using Bravonauts.Content;
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What can be fished out of space.</summary>
internal static class Prizes
{
    /// <summary>
    /// The weights add up to 18, of which the duck holds 4 and the trumpet 2. A new entry lowers
    /// the share of the others.
    /// </summary>
    public static readonly (Model Look, Trait[] Traits, int Weight)[] Things =
    [
        (SpaceLooks.Duck, [], 4),
        (SpaceLooks.AlarmClock, [], 3),
        (Toys.StarBall, [Traits.Bouncy], 3),
        (Food.Banana, [Traits.Food], 3),
        (Food.Cupcake, [Traits.Food, Traits.Cupcake], 3),
        (Instruments.Trumpet, [], 2),
    ];

    /// <summary>Whatever comes from out there squeaks when it has to go back.</summary>
    private static readonly SoundMapCollectionSo Squeaks =
        new() { Name = nameof(Squeaks), soundMaps = [new SoundMapSo { soundId = SoundIds.Yelp, soundGroup = "sfx_squeak" }] };

    /// <summary>A thing that tumbles about in a bubble. It comes out of a golden asteroid.</summary>
    public static SceneObject Adrift(Model look, params Trait[] traits)
    {
        var prize = new SceneObject($"{look.Name} adrift");
        // FromSpace is added whatever the other traits are; by it the arrival handler counts the
        // thing against its limit.
        SceneObject thing = Thing.Make(look, [.. traits, StationTraits.FromSpace]);
        thing.Add<SoundComponent>(static sounds => sounds.collection = Squeaks);
        thing.Transform.SetParent(prize.Transform);
        // Enlarges the thing alone. The bubble hangs on the outer object and keeps its own size.
        thing.Transform.LocalScale = new Vector3(1.6f);
        prize.Add<CollectableObject>(it =>
        {
            (it.collectableActor, it.forceField) = (thing.Get<MonoActor>(), AddBubble(prize, 2.2f));
            (it.entityMinSpeed, it.entityMaxSpeed, it.despawnDistance) = (0.6f, 1.1f, 1.5f);
            it.onReleasedFromTractorBeamSoundData = new SoundData("sfx_pop");
            it.onSpawnedFromAsteroidSoundData = new SoundData("sfx_sparkle");
        });
        return prize;
    }

    /// <summary>Somebody who drifts past and looks in.</summary>
    public static SceneObject Stray(Figure alien)
    {
        var stray = new SceneObject($"{alien.Name} adrift");
        // A doll for the eye, without a part in the station. Its own pose is kept relative to the
        // parent, and the next lines then adjust it.
        Doll.Make(alien).Transform.SetParent(stray.Transform, keepWorldPose: false);
        // The doll has to be the first child for this to find it, so nothing may be attached to
        // the stray before it.
        SceneObject body = stray.Transform.Children[0].SceneObject;
        body.Transform.LocalPosition = new Vector3(0, -0.9f, 0);
        body.Transform.LocalEulerAngles = new Vector3(0, 180, 12);
        body.Transform.LocalScale = new Vector3(1.5f);
        // Touches are caught by a ball of its own, and CollectableAlien is given this object to
        // find the touch component on. As a trigger the ball blocks nothing.
        SceneObject touch = new("Touch", stray.Transform);
        touch.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (1.15f, true));
        touch.Add<TouchInputComponent>();
        stray.Add<CollectableAlien>(it =>
        {
            (it.collectableActorPrefab, it.touchInputComponent) = (CastFigure.Make(alien).Get<MonoActor>(), touch);
            (it.forceField, it.pathVariation, it.despawnDistance) = (AddBubble(stray, 2.9f), 0.5f, 1.6f);
            (it.entityMinSpeed, it.entityMaxSpeed) = (0.9f, 1.6f);
            // Loops until told otherwise: CollectableAlien starts it in Move and stops it when the
            // alien is collected or despawns.
            it.movementAudioSource = stray.Add<AudioSource>(static hum =>
            {
                hum.clip = GameSounds.ClipIn("Places/SpaceStation", "murmur_bubbles");
                hum.loop = true;
                hum.placed = true;
                hum.Volume = 0.35f;
            });
            it.onCaughtByTractorBeamSoundData = new SoundData("vo_Zbv_boy_surprised");
            it.onReleasedFromTractorBeamSoundData = new SoundData("sfx_pop");
        });
        return stray;
    }

    /// <summary>
    /// At 2.5 a second and 0.8 seconds each, about two bubbles overlap at a time, well below the
    /// maximum of 4, so there is no gap between them. Sizes vary by a tenth: 2.2 gives 1.98 to
    /// 2.42.
    /// </summary>
    public static ParticleSystem AddBubble(SceneObject prize, float size) => prize.AddParticles("Bubble", default, bubble =>
    {
        (bubble.SharedMaterial, bubble.maximum, bubble.ratePerSecond) = (EffectPictures.Bubble, 4, 2.5f);
        (bubble.speed, bubble.lifetime, bubble.size) = (0, (0.8f, 0.8f), (size * 0.9f, size * 1.1f));
        bubble.startColors = new Gradient(Color.FromHex("9CF0E0"), Color.FromHex("FFE9A0"));
    });
}

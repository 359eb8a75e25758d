/*
 * Builds the sky's decor out of models, trails and painted sprites. AddTo hands templates for
 * galaxies and resting stars to the generator's list of background elements, and IntroduceStars
 * afterwards links the copies made from them. The shooting stars and the guiding star are no
 * templates: they are put straight into the scene, each with a WarpableElement on its root.
 * BigStar serves the resting, falling and guiding stars and one of the runners.
 */
namespace Bravonauts.Places.SpaceRescue;

/// <summary>What can be touched far behind everything: galaxies, and stars that fall.</summary>
internal static class SkyToys
{
    /// <summary>
    /// Has to stand above Runners: static fields are filled in the order of the text, and Runners
    /// would otherwise take up a null model.
    /// </summary>
    private static readonly Model BigStar = Star("Star", SpaceLook.Lemon, Color.FromHex("FF9E2E"), Color.FromHex("FFF6B8"));

    /// <summary>Of those that cross the sky by themselves.</summary>
    private static readonly (Model Star, Color Tail)[] Runners =
    [
        (Star("Apricot star", SpaceLook.Apricot, Color.FromHex("FF7A5A"), Color.FromHex("FFE6CC")), SpaceLook.Apricot),
        (Star("Turquoise star", SpaceLook.Turquoise, Color.FromHex("2FA8E0"), Color.FromHex("D8FBFF")), SpaceLook.Turquoise),
        (BigStar, SpaceLook.Lemon),
        (Star("Rose star", Color.FromHex("FF9AD0"), Color.FromHex("E0509E"), Color.FromHex("FFE0F2")), Color.FromHex("FF9AD0")),
    ];

    public static void AddTo(EndlessSpaceGenerator space)
    {
        Add(space, Galaxy("Rose galaxy", Color.FromHex("FFB0D8"), Color.FromHex("B070FF")), depth: 74, size: 18);
        Add(space, Galaxy("Turquoise galaxy", SpaceLook.Turquoise, Color.FromHex("6A8AFF")), depth: 62, size: 12);
        // Not a background element itself. It is the template that each resting star is given for
        // its onTapShootingStarPrefab.
        SceneObject falling = Falling(size: 2.4f);
        Add(space, Resting(falling), depth: 46, size: 2.4f, spacing: 38);
    }

    /// <summary>To be called once the sky is up: each star learns of its copies, which follow one another.</summary>
    public static void IntroduceStars(EndlessSpaceGenerator space)
    {
        // Relies on the copies of one star lying next to each other among the children,
        // CopiesOfAll at a time. Inactive ones have to be counted too, or a hidden copy would
        // shift every group after it.
        foreach (InteractiveStar[] copies in space.SceneObject.GetAllInChildren<InteractiveStar>(includeInactive: true)
            .Chunk(EndlessSpaceGenerator.CopiesOfAll))
        {
            // Each star gets a list of its own, and the star itself is in it.
            Array.ForEach(copies, star => star.SiblingStars = [.. copies]);
        }
    }

    public static void AddShootingStarsTo(Scene scene)
    {
        SceneObject sky = scene.Create("Shooting stars");
        sky.Add<WarpableElement>();
        // The numbers are starting pointers into the colours. ShootingStar moves its pointer on
        // whenever it is enabled, so different numbers keep the two from starting with the same
        // colour.
        Transform[] stars = [AddRunner(sky, 0), AddRunner(sky, 1)];
        sky.Add<PeriodicShootingStarActivator>(it => it.shootingStars = [.. stars]);
    }

    /// <summary>The one that the hero flies after. No finger feels it.</summary>
    public static GuidingStar AddGuideTo(Scene scene)
    {
        SceneObject star = scene.Create("Guiding star");
        star.Add<WarpableElement>();
        SceneObject look = new("Look", star.Transform);
        BigStar.Make(look.Transform, scale: 1.1f);
        return star.Add<GuidingStar>(it => it.look = look);
    }

    /// <summary>
    /// Sizes vary by a fifth either way: a size of 12 gives scales from 9.6 to 14.4. The random
    /// range grows with the spacing, so 60 gives 24 and 38 gives 15.2 in X and Y.
    /// </summary>
    private static void Add(EndlessSpaceGenerator space, SceneObject template, float depth, float size, float spacing = 60) =>
        space.spaceBGElements.Add(new()
        {
            template = template,
            depth = depth,
            spacing = spacing,
            minScale = size * 0.8f,
            maxScale = size * 1.2f,
            randomRange = new Vector3(spacing * 0.4f, spacing * 0.4f, 4),
        });

    private static Transform AddRunner(SceneObject sky, int number)
    {
        var star = new SceneObject("Shooting star", sky.Transform);
        // White doesn't last: ShootingStar sets both ends of the trail to its current tail colour
        // when it is enabled.
        TrailRenderer trail = AddTrail(star, Color.White, 0.8f);
        star.Add<ShootingStar>(it =>
        {
            // All the coloured models are made at once under the same star, and ShootingStar then
            // leaves just one of them active.
            it.colorVariants = [.. Runners.Select(one => (one.Star.Make(star.Transform, scale: 1.5f), one.Tail))];
            (it.tail1Renderer, it.pointer) = (trail, number);
        });
        return star.Transform;
    }

    private static Model Star(string name, Color color, Color low, Color middle) => new(name, make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        make.Cutout(Outlines.Star(0.5f), 0.16f, default, color, round: 0.05f, low: low);

        // As it shines by itself, only this shows that it is thick.
        make.Flat(Outlines.Star(0.33f, inner: 0.54f), new Vector3(-0.01f, 0.025f, -0.09f), middle);
    });

    /// <summary>
    /// The end has the same colour with no alpha, so the trail fades without changing its hue. A
    /// runner covers 84 units in six seconds, 14 a second, so a lifetime of 0.9 leaves a tail about
    /// 12.6 units long.
    /// </summary>
    private static TrailRenderer AddTrail(SceneObject star, Color color, float width) => star.Add<TrailRenderer>(trail =>
    {
        (trail.SharedMaterial, trail.addsLight, trail.lifetime) = (EffectPictures.Beam, true, 0.9f);
        trail.startWidth = width;
        trail.endWidth = 0.05f;
        trail.startColor = color;
        trail.endColor = color.WithAlpha(0);
    });

    private static SceneObject Resting(SceneObject falling)
    {
        var made = new SceneObject("Interactive star");
        SceneObject look = BigStar.Make(made.Transform);
        SphereCollider touch = made.Add<SphereCollider>(static ball => ball.Radius = 0.75f);
        made.Add<HeardWhenTouched>();
        made.Add<InteractiveStar>(it => (it.onTapShootingStarPrefab, it.look, it.touch) = (falling, look, touch));
        return made;
    }

    /// <summary>
    /// The size goes onto the head alone, as no generator scales this one. It equals the middle of
    /// the resting star's range, so one can take the place of the other without a visible jump in
    /// size.
    /// </summary>
    private static SceneObject Falling(float size)
    {
        var made = new SceneObject("Falling star");
        var head = new SceneObject("Head", made.Transform);
        BigStar.Make(head.Transform, scale: size);
        AddTrail(made, SpaceLook.Lemon, 1.4f);
        made.Add<OnTapShootingStar>(it => it.headStarTransform = head.Transform);
        return made;
    }

    private static SceneObject Galaxy(string name, Color inside, Color outside)
    {
        var made = new SceneObject(name);
        // The tilt has an object of its own, so that the arms inside it turn in their own slanted
        // plane. Were both on one object, spinning would have to be worked into the slant.
        var tilt = new SceneObject("Tilt", made.Transform);
        tilt.Transform.LocalEulerAngles = new Vector3(52, 18, 20);
        SceneObject arms = new("Arms", tilt.Transform);
        arms.Add<SpriteRenderer>(it => it.sprite = Whirl(name, inside, outside, arms: 3));
        // The sprite is 192 pixels at 192 to the unit, so one unit wide, and this radius reaches
        // just to its rim.
        made.Add<SphereCollider>(static ball => ball.Radius = 0.5f);
        made.Add<HeardWhenTouched>();
        SpriteRenderer glow = new SceneObject("Glow", made.Transform, new Vector3(0, 0, 0.2f))
            .Add<SpriteRenderer>(static it => (it.sprite, it.size) = (new Sprite(EffectPictures.Soft.MainTexture!), new Vector2(0.8f)));
        made.Add<Galaxy>(it =>
        {
            it.spinTransforms = [arms.Transform];
            it.spinSpeeds = [7];
            it.tapSpinSpeed = 24;
            it.glowSprite = glow;
        });
        return made;
    }

    /// <summary>Arms of shining dust, wound up, and a bright middle.</summary>
    private static Sprite Whirl(string name, Color inside, Color outside, int arms) => new(Dots.Picture(name, 192, 192, at =>
    {
        // From 0 to 1 across the picture to -1 to 1, with the middle at zero.
        Vector2 place = at * 2 - Vector2.One;
        float outward = place.Length();
        // The cosine has one crest for each arm, and the root of the distance turns the crests
        // further the farther out they are, which winds them up. The number of arms has to be
        // whole: the angle jumps by a full turn at one side, and only then does the cosine meet
        // itself there without a seam.
        float along = MathF.Cos(arms * (MathF.Atan2(place.Y, place.X) - 4.2f * MathF.Sqrt(outward)));
        float grain = 0.75f + 0.5f * Scalars.Noise(at.X * 11 + 5, at.Y * 11 + 9);
        // Nothing is left at the rim or in the corners, where the distance goes beyond 1.
        float fade = Math.Clamp(1 - outward, 0, 1);
        float dust = MathF.Pow(0.5f + 0.5f * along, 1.6f) * grain * fade * 1.5f;
        // Clamped before the power, as a negative number to the power of 1.5 is not a number. The
        // core ends at 1 / 2.6, about 0.38 of the way out; at 0.2 it is 0.48 to the power of 1.5,
        // about 0.33.
        float core = MathF.Pow(Math.Clamp(1 - outward * 2.6f, 0, 1), 1.5f);
        return Color.Lerp(Color.Lerp(outside, inside, fade * 1.2f), Color.White, core).WithAlpha(Math.Clamp(dust + core, 0, 1));
    }), pixelsPerUnit: 192);
}

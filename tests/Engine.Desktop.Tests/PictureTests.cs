/*
 * Draws small scenes and reads single pixels to check what the renderer shows: shading, shadows,
 * order, masks, particles, cameras and overlays. A test places a camera and a few things with the
 * helpers at the end, calls Take, and looks at pixels whose places follow from the camera's scale.
 * Take moves the stage on by one step before drawing, so changes made to objects appear in the
 * next picture. Two tests question LookReader directly, and one measures garbage with a window.
 */
using System.Numerics;
using Engine.Tests;
using R3;

namespace Engine.Desktop.Tests;

[Collection("SDL")]
public sealed class PictureTests : StageTest
{
    [Fact]
    public void A_red_ball_on_a_white_floor_is_red_and_lies_in_its_shadow_under_the_sky()
    {
        AddCamera(new Vector3(0, 2, -8), new Vector3(10, 0, 0));
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero);
        Add(Shapes.Ball(1), Color.Red, new Vector3(0, 1, 0));

        Picture picture = Take();

        Color ball = picture[160, 90];
        Assert.True(ball.R > 0.6f && ball.G < 0.4f, $"ball {ball}");
        Color sky = picture[160, 5];
        Assert.True(sky.B > sky.R && sky.B > 0.8f, $"sky {sky}");
        // The shadow's exact place is not assumed: the darkest of 30 neighbouring dots is compared
        // with the floor far to the left in the same row.
        float shadow = Enumerable.Range(0, 30).Min(step => picture[190 + step, 105].G);
        float open = picture[60, 105].G;
        Assert.True(shadow < open - 0.1f, $"shadow {shadow}, open floor {open}");
    }

    [Fact]
    public void New_looks_are_drawn_after_the_shader_compiler_has_rested()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        // At this distance the camera sees about 2.9 up and down, so the box at -9 stays out of
        // the picture and cannot cover the sign.
        Add(Shapes.Box(Vector3.One), Color.White, new Vector3(0, -9, 0));
        Take();
        // The sign's unlit material first appears after the rest, so the picture is right only if
        // the compiler takes up work again.
        ShaderCompiler.Rest();
        Scene.Create("Sign").Add<MeshRenderer>(it =>
            (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(2)), new Material("Sign", Shaders.Unlit) { Color = Color.Red }));
        Assert.Equal(Color.Red, Take()[160, 90]);
    }

    [Fact]
    public void Nobody_sees_the_next_scene_before_its_time_and_then_it_looks_as_ever()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Add(Shapes.Box(Vector3.One), Color.White, Vector3.Zero);
        byte[] before = TakeSettled();
        Stage.Scenes.Define(new SceneDefinition("Next", 3, scene =>
        {
            scene.Create("Camera", new Vector3(0, 0, -8)).Add<Camera>();
            scene.Create("Lamp", new Vector3(0, 2, -2)).Add<Lamp>();
            AddBall(scene, Color.Red, 1);
            AddBall(scene, Color.Blue.WithAlpha(0.5f), 2);
        }));
        bool isBuilt = false;
        using IDisposable telling = Stage.Scenes.Built.Subscribe(_ => isBuilt = true);
        Stage.Scenes.Expect("Next");
        Assert.True(Happens(() => isBuilt, within: 10));

        // Not one byte may differ while the next scene stands ready but has not been loaded.
        Assert.Equal(before, TakeSettled());
        Stage.Scenes.Load("Next");
        Stage.Step();
        byte[] afterwards = TakeSettled();
        Assert.NotEqual(before, afterwards);
        // This time the scene is opened without being expected first. The transparent ball around
        // the red one makes the picture sensitive to a difference in drawing between the two ways.
        Stage.Scenes.Open("Next");
        Assert.Equal(TakeSettled(), afterwards);

        // Where shadows fall is known from the last picture.
        byte[] TakeSettled()
        {
            Take();
            return Take().Pixels;
        }

        static void AddBall(Scene scene, Color color, float size) => scene.Create("Ball").Add<MeshRenderer>(it =>
            (it.mesh, it.SharedMaterial) = (Shapes.Ball(size), new Material("Ball", Shaders.Plastic) { Color = color }));
    }

    [Fact]
    public void A_thing_beside_the_picture_throws_its_shadow_into_it()
    {
        AddCamera(new Vector3(0, 20, 0), new Vector3(90, 0, 0));
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero);
        Light sun = Scene.Create("Sun").Add<Light>();
        // The light falls at 45 degrees towards positive X. The box, 5 above the floor at -17,
        // therefore throws its shadow around -12, while the box itself is beyond the left edge.
        sun.Transform.LocalEulerAngles = new Vector3(45, 90, 0);
        // Seen from 20 above, one unit on the floor is about 12.4 dots, so dot 12 shows the floor
        // at X -12.
        float open = Take()[12, 90].G;
        Add(Shapes.Box(new Vector3(2, 1, 6)), Color.Red, new Vector3(-17, 5, 0));
        Take();
        Assert.InRange(Take()[12, 90].G, 0, open - 0.1f);
    }

    [Fact]
    public void A_swarm_draws_each_copy_in_its_place_and_colour_and_goes_with_its_object()
    {
        AddCamera(new Vector3(0, 0, -10), Vector3.Zero).orthographic = true;
        SwarmRenderer swarm = Scene.Create("Swarm").Add<SwarmRenderer>(it =>
        {
            (it.mesh, it.SharedMaterial, it.area) =
                (Shapes.Box(Vector3.One), new Material("Speck", Shaders.Unlit), new Bounds(new Vector3(-4), new Vector3(4)));
            // Two units are 36 dots here. The green copy has size 0 and must leave the middle
            // free.
            it.copies = [Speck(-2, 1, Color.Red), Speck(2, 1, Color.Blue), Speck(0, 0, Color.Green)];
        });
        Picture before = Take();
        Assert.Equal([Color.Red, Color.Blue], [before[160 - 36, 90], before[160 + 36, 90]]);
        Assert.NotEqual(Color.Green, before[160, 90]);

        // The copies' positions are relative to the object: moving it by 2 brings the red copy
        // from -2 to the middle.
        swarm.Transform.Position = new Vector3(2, 0, 0);
        Assert.Equal(Color.Red, Take()[160, 90]);

        static SwarmCopy Speck(float x, float size, Color color) =>
            new() { Position = new Vector3(x, 0, 0), Rotation = Quaternion.Identity, Size = new Vector3(size), Color = color };
    }

    [Fact]
    public void Sprites_lie_by_order_and_masks_let_them_through()
    {
        AddCamera(new Vector3(0, 0, -10), Vector3.Zero).orthographic = true;
        // The red sprite is nearer than the green one but has the lower order, so order must win
        // over distance.
        AddSprite(Color.Red, new Vector3(0, 0, -1), 6).sortingOrder = 1;
        AddSprite(Color.Green, new Vector3(0, 0, 1), 4).sortingOrder = 2;
        SpriteRenderer masked = AddSprite(Color.Blue, new Vector3(0, 0, 0), 2);
        masked.sortingOrder = 3;
        masked.maskInteraction = MaskInteraction.VisibleInside;
        SpriteMask mask = Scene.Create("Mask").Add<SpriteMask>();
        mask.sprite = Dot(1);
        mask.Transform.Position = new Vector3(0.5f, 0, 0);

        Picture picture = Take();

        // At 18 dots to a unit the dots lie at 2.5, 1.5, 0.5 and -0.5. The sprites reach 3, 2 and
        // 1 from the middle and the mask covers 0 to 1. At 2.5 there is only red, at 1.5 green
        // lies over it, at 0.5 the mask lets blue through, and at -0.5 it does not.
        Assert.Equal(Color.Red, picture[160 + 45, 90]);
        Assert.Equal(Color.Green, picture[160 + 27, 90]);
        Assert.Equal(Color.Blue, picture[160 + 9, 90]);
        Assert.Equal(Color.Green, picture[160 - 9, 90]);
    }

    [Fact]
    public void Layer_order_queue_and_depth_decide_in_this_turn_who_lies_on_top_and_then_the_newer_one()
    {
        AddCamera(new Vector3(0, 0, -10), Vector3.Zero).orthographic = true;
        // The cards pile up in one spot, so each step must beat all earlier ones: the newer of two
        // equals, then the nearer, the later queue, the higher order and the higher layer. The
        // sequence of these lines is part of the test.
        AddCard(Color.White, z: 2);
        AssertOnTop(AddCard(Color.Red, z: 2));
        AssertOnTop(AddCard(Color.Green, z: -1));
        Add(Shapes.Wall(2, 2), Color.Blue, new Vector3(0, 0, 2)).SharedMaterial =
            new Material("Late", Shaders.UnlitTransparent) { Color = Color.Blue, RenderQueue = Material.TransparentQueue + 1 };
        AssertOnTop(Color.Blue);
        AssertOnTop(AddCard(Color.White, z: 1, order: 1));
        AssertOnTop(AddCard(Color.Red, z: 1.5f, layer: 1));
        // This card is the nearest, the newest and has the highest order, yet it loses to red
        // because its layer is lower.
        AddCard(Color.Green, z: -2, order: 9);
        AssertOnTop(Color.Red);

        void AssertOnTop(Color color) => Assert.Equal(color, Take()[160, 90]);

        Color AddCard(Color color, float z, int order = 0, int layer = 0)
        {
            SpriteRenderer card = AddSprite(color, new Vector3(0, 0, z), 2);
            (card.sortingLayer, card.sortingOrder) = (layer, order);
            return color;
        }
    }

    [Fact]
    public void Of_two_alike_the_nearer_sprite_is_seen_and_a_repainted_one_shows_its_new_colour()
    {
        AddCamera(new Vector3(0, 0, -10), Vector3.Zero).orthographic = true;
        // The nearer sprite is added first, so being newer does not help the blue one.
        SpriteRenderer near = AddSprite(Color.White, new Vector3(0, 0, -1), 2);
        AddSprite(Color.Blue, new Vector3(0, 0, 1), 2);
        Assert.Equal(Color.White, Take()[160, 90]);

        Texture painted = near.sprite!.Texture;
        // These are the green and blue bytes of the single white dot; clearing them leaves red.
        // Each sprite from Dot has a texture of its own, so the blue one is unaffected.
        painted.Pixels[1] = painted.Pixels[2] = 0;
        painted.MarkChanged();
        Assert.Equal(Color.Red, Take()[160, 90]);
    }

    [Theory]
    [InlineData(256, 256)]
    [InlineData(301, 203)]
    [InlineData(2000, 50)]
    public void Fine_stripes_melt_into_one_colour_from_afar_whatever_the_picture_s_size(int width, int height)
    {
        AddCamera(new Vector3(0, 0, -10), Vector3.Zero).orthographic = true;
        // Red alternates between 0 and 255 from column to column, while green stays 0 and blue and
        // alpha stay 255.
        byte[] stripes = [.. Enumerable.Range(0, width * height).SelectMany(dot => (byte[])[(byte)(dot % width % 2 * 255), 0, 255, 255])];
        SpriteRenderer renderer = AddSprite(Color.White, Vector3.Zero, 1);
        (renderer.sprite, renderer.size) = (new Sprite(new Texture("Stripes", width, height, stripes)), new Vector2(2));

        Picture picture = Take();

        // The sprite is 2 units or 36 dots wide, so even 256 columns put about seven into one dot
        // and red must average to about a half. The offsets stay within 18 dots of the middle, and
        // several are tried because a coarse pattern could look right in one place by chance.
        foreach (int aside in (ReadOnlySpan<int>)[-14, -5, 0, 9, 14])
        {
            Color seen = picture[160 + aside, 90 + aside];
            Assert.True(seen is { R: > 0.35f and < 0.65f, G: 0, B: 1 }, $"{seen} at {aside}");
        }
    }

    [Fact]
    public void A_canvas_mask_shows_some_things_only_inside_and_cut_outs_only_outside()
    {
        Image mask = Scene.Create("Canvas").Add<Canvas>().AddElement<Image>("Mask", new Vector2(600));
        mask.SceneObject.Add<Mask>(it => it.showsItself = false);
        var cutOut = new Material("Cut-out", Shaders.Sprite);
        cutOut.Values.SetFloat("_StencilComp", 6);
        // Both images are children of the mask and larger than it, so what is seen of them depends
        // on the stencil comparison and not on their size.
        mask.AddElement<Image>("Outside", new Vector2(1200), author: image => (image.color, image.material) = (Color.Blue, cutOut));
        mask.AddElement<Image>("Inside", new Vector2(1200, 300), author: image => image.color = Color.Red);

        Picture picture = Take();

        Assert.Equal(Color.Red, picture[160, 90]);
        Assert.Equal(Color.Blue, picture[160 + 70, 90]);
        // This dot lies below the red strip but still within the mask, where the cut-out must not
        // appear.
        Assert.NotEqual(Color.Blue, picture[160, 90 + 40]);
    }

    [Fact]
    public void Particles_that_add_light_brighten_what_is_behind_them()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Add(Shapes.Wall(20, 20), Color.White, Vector3.UnitZ).SharedMaterial = new Material("Wall", Shaders.Unlit) { Color = Color.Red };
        Scene.Create("Glow").Add<ParticleSystem>(glow =>
        {
            glow.SharedMaterial = new Material("Glow", Shaders.Sprite) { MainTexture = Dot(1).Texture, Color = Color.Blue };
            // One particle without speed and of size 2 stays over the middle of the picture.
            glow.bursts = [new ParticleBurst((1, 1))];
            glow.speed = (0, 0);
            glow.size = (2, 2);
            glow.addsLight = true;
        });
        Stage.Step();
        // Red from the wall plus blue from the glow gives magenta. Covering the wall instead of
        // adding to it would have given plain blue.
        Assert.Equal(new Color(1, 0, 1), Take()[160, 90]);
    }

    [Theory]
    [InlineData(Quality.Low)]
    [InlineData(Quality.High)]
    public void A_lamp_colours_the_floor_near_it_and_its_cone_ends(int quality)
    {
        Stage.Get<Quality>().Level = quality;
        AddCamera(new Vector3(0, 20, 0), new Vector3(90, 0, 0));
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero);
        // The sun is kept weak so that the lamp's colour stands out.
        Scene.Create("Sun").Add<Light>().intensity = 0.1f;
        SceneObject spot = Scene.Create("Spot", new Vector3(-6, 4, 0));
        spot.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        spot.Add<Lamp>(lamp => (lamp.color, lamp.reach, lamp.angle) = (Color.Red, 8, 50));
        Picture picture = Take();
        Color pool = picture[160 - 74, 90];
        // The middle of the floor is about 7.2 from the lamp, within its reach of 8, but far
        // outside the cone. If it were red, the cone would not have ended the light.
        Color besides = picture[160, 90];
        Assert.True(pool.R > pool.B + 0.15f && pool.R > besides.R + 0.15f, $"pool {pool}, besides {besides}");
        Assert.True(besides.R <= besides.B, $"besides {besides}");
    }

    [Fact]
    public void A_thing_that_stands_alone_does_not_shade_itself()
    {
        AddCamera(new Vector3(0, 20, 0), new Vector3(90, 0, 0));
        // With the floor casting no shadow, the boxes are the only casters.
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero).castsShadow = false;
        Scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(50, -30, 0);
        Add(Shapes.Box(Vector3.One), Color.Red, new Vector3(0, 0.5f, 0));
        float alone = Take()[160, 90].R;
        // Two boxes far apart to either side must not change the brightness of the first one's
        // top.
        Add(Shapes.Box(Vector3.One), Color.Red, new Vector3(-11, 0.5f, 5));
        Add(Shapes.Box(Vector3.One), Color.Red, new Vector3(11, 0.5f, -5));
        Assert.Equal(Take()[160, 90].R, alone, 0.01f);
    }

    [Theory]
    [InlineData(Quality.Low)]
    [InlineData(Quality.High)]
    public void Whoever_stands_on_a_glowing_floor_leaves_a_shade_on_it(int quality)
    {
        Stage.Get<Quality>().Level = quality;
        AddCamera(new Vector3(0, 3, -8), new Vector3(20, 0, 0));
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero).SharedMaterial = new Material("Glowing", Shaders.Unlit) { Color = Color.White };
        float open = Take()[160, 110].G;
        Add(Shapes.Ball(1), Color.Red, new Vector3(0, 1, 0));
        Picture picture = Take();
        // Red is read here and not green: the red ball stands in this column and has little green,
        // so it could pass for the shade.
        Assert.InRange(Enumerable.Range(90, 60).Min(y => picture[160, y].R), 0, open - 0.1f);
    }

    [Fact]
    public void Solid_particles_are_drawn_in_their_own_colours()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Scene.Create("Chips").Add<ParticleSystem>(chips =>
        {
            (chips.solid, chips.SharedMaterial) = (Shapes.Box(Vector3.One), new Material("Chip", Shaders.Unlit));
            chips.bursts = [new ParticleBurst(1)];
            chips.speed = 0;
            chips.size = 2;
            chips.startColors = new Gradient((0, Color.Red));
        });
        Stage.Step();
        Assert.Equal(Color.Red, Take()[160, 90]);
    }

    [Fact]
    public void Confetti_that_starts_beside_the_picture_is_seen_when_it_flies_in_though_each_frame_is_drawn()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Scene.Create("Confetti", new Vector3(-12, 0, 0)).Add<ParticleSystem>(chips =>
        {
            (chips.solid, chips.SharedMaterial) = (Shapes.Box(Vector3.One), new Material("Chip", Shaders.Unlit));
            (chips.bursts, chips.size, chips.startColors) = ([new ParticleBurst(1)], 2, new Gradient((0, Color.Red)));
            // The chip flies from -12 at 24 units a second and so crosses the middle after half a
            // second. The picture reaches about 5.2 to each side, so the first frames are drawn
            // while the chip is outside.
            chips.towards = Vector3.UnitX;
            chips.spread = 0;
            chips.speed = 24;
            chips.lifetime = 2;
        });
        // The predicate takes a new picture for each number, which also moves time on by one step.
        Assert.Contains(Enumerable.Range(0, 60), _ => Take()[160, 90] == Color.Red);
    }

    [Fact]
    public void A_renderer_s_own_values_win_over_its_material_under_any_name()
    {
        var material = new Material("Face", Shaders.Plastic);
        material.Values.SetVector("_DecalOffset", new Vector4(0.5f, 0, 0, 0));
        material.Values.SetTexture("_DecalMap", new Texture("Awake", 1, 1));
        var overrides = new MaterialValues();
        overrides.SetVector("_Offset", new Vector4(0.25f, 0, 0, 0));
        overrides.SetTexture("_MainTex", new Texture("Asleep", 1, 1));

        var look = new LookReader(material, overrides);
        // The material and the overrides use different names for the same two settings. The
        // overrides must win although the material's names differ from theirs.
        Assert.Equal((0.25f, "Asleep"), (look.PictureShift.Z, look.Picture?.Name));
    }

    [Fact]
    public void A_material_s_picture_is_moved_and_scaled_along_with_its_own_values()
    {
        var belt = new Material("Belt", Shaders.Plastic) { MainTextureScale = new Vector2(2, 3), MainTextureOffset = new Vector2(7.25f, -0.5f) };
        belt.Values.SetVector("_Scale", new Vector4(0.5f, 2, 0, 0));
        belt.Values.SetVector("_Offset", new Vector4(0.125f, 1, 0, 0));
        // The scales multiply: 2 * 0.5 = 1 and 3 * 2 = 6. Of the material's own offset only the
        // part within one turn counts, so 7.25 becomes 0.25 and -0.5 becomes 0.5. Adding the
        // _Offset value gives 0.375 and 1.5.
        Assert.Equal(new Vector4(1, 6, 0.375f, 1.5f), new LookReader(belt, new MaterialValues()).PictureShift);
    }

    [Fact]
    public void There_is_a_sky_over_an_empty_scene()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Picture picture = Take();
        // The sky must be blue at the top and have more red towards the middle, so one flat colour
        // would fail.
        Assert.True(picture[160, 5] is { B: > 0.8f } top && top.R < picture[160, 90].R - 0.02f, $"{picture[160, 5]} over {picture[160, 90]}");
    }

    [Fact]
    public void A_second_camera_draws_its_layer_over_the_first_one_s_picture()
    {
        Camera main = AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        main.layerMask = ~Layers.Mask("Over");
        Add(Shapes.Wall(20, 20), Color.White, Vector3.Zero);
        Camera over = AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        over.depth = 1;
        // The colours of the first picture stay while its depth is cleared. The box stands behind
        // the wall, so it would be hidden if the wall's depth still counted.
        over.clear = ClearMode.DepthOnly;
        over.layerMask = Layers.Mask("Over");
        Add(Shapes.Box(Vector3.One), Color.Red, new Vector3(0, 0, 5)).SceneObject.Layer = Layers.Named("Over");

        Picture picture = Take();
        Assert.True(picture[160, 90] is { R: > 0.6f, G: < 0.4f });
        Assert.True(picture[20, 90] is { R: > 0.6f, G: > 0.6f });
    }

    [Fact]
    public void A_mirrored_mesh_still_shows_its_outside_and_the_sky_behind_it()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        // Mirroring one axis reverses the winding of the triangles, so without allowance for it
        // the outside would be taken for the inside.
        Add(Shapes.Box(new Vector3(2)), Color.Red, Vector3.Zero).Transform.LocalScale = new Vector3(-1, 1, 1);
        Picture picture = Take();
        Assert.True(picture[160, 90].R > 0.6f && picture[5, 5].B > 0.8f, $"{picture[160, 90]} before {picture[5, 5]}");
    }

    [Fact]
    public void A_skinned_mesh_follows_its_bones()
    {
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Mesh mesh = Shapes.Box(new Vector3(1));
        // All corners hang on bone 0 alone, and with an identity bind pose the mesh follows the
        // bone exactly.
        mesh.BoneWeights = [.. mesh.Positions.Select(_ => BoneWeights.Of(0))];
        mesh.BindPoses = [Matrix4x4.Identity];
        SceneObject body = Scene.Create("Body");
        SceneObject bone = Scene.Create("Bone", body.Transform);
        SkinnedMeshRenderer renderer = body.Add<SkinnedMeshRenderer>();
        renderer.mesh = mesh;
        renderer.bones = [bone.Transform];
        renderer.SharedMaterial = new Material("Skin", Shaders.Unlit) { Color = Color.Red };

        Assert.Equal(Color.Red, Take()[160, 90]);
        // The bone moves while the body stays. Two units are 62 dots at this distance, and the box
        // reaches about 15 dots around its middle, so the old place must be empty.
        bone.Transform.Position = new Vector3(2, 0, 0);
        Picture moved = Take();
        Assert.NotEqual(Color.Red, moved[160, 90]);
        Assert.Equal(Color.Red, moved[160 + 62, 90]);
    }

    [Fact]
    public void A_photo_shows_what_its_camera_sees_and_a_texture_camera_shows_on_a_screen()
    {
        Camera main = AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        Add(Shapes.Box(new Vector3(2)), Color.Red, new Vector3(0, 0, 50));
        // This camera stands 8 before the red box. The screen hides that box from the main camera,
        // so red in the middle can come only through the texture.
        Camera other = AddCamera(new Vector3(0, 0, 42), Vector3.Zero);
        other.target = new RenderTexture("Screen", 64, 64);
        MeshRenderer screen = Add(Shapes.Wall(4, 4), Color.White, Vector3.Zero);
        screen.SharedMaterial = new Material("Screen", Shaders.Unlit) { MainTexture = other.target };

        Assert.True(Take()[160, 90] is { R: > 0.6f, G: < 0.4f });

        // Nobody draws into textures for a while, and then again.
        other.SceneObject.SetActive(false);
        Take();
        Take();
        other.SceneObject.SetActive(true);
        // The blue box stands before the red one, so an old picture left in the texture would show
        // red.
        Add(Shapes.Box(new Vector3(2)), Color.Blue, new Vector3(0, 0, 48));
        Assert.True(Take()[160, 90] is { B: > 0.6f, R: < 0.4f });

        // With the main camera off, the photo has to show the view of the camera handed to Take.
        main.SceneObject.SetActive(false);
        OffscreenPictures.DevelopPhotos(Stage);
        Texture photo = Stage.Get<Photographer>().Take(other, 32, 32);
        // Four bytes make a dot, so this is the blue byte of row 16, column 16 in a photo 32 wide.
        Assert.InRange(photo.Pixels[(16 * 32 + 16) * 4 + 2], 150, 255);
    }

    [Fact]
    public void Drawing_leaves_nothing_for_the_garbage_collector()
    {
        AddCamera(new Vector3(0, 2, -8), new Vector3(10, 0, 0));
        Add(Shapes.Ball(1), Color.Red, Vector3.Zero);
        AddSprite(Color.Blue, Vector3.One, 1);
        Take();
        using var window = new GameWindow(Stage, "Test");
        // These frames let one-time work and buffers settle, so that the measurement sees only
        // what each later frame costs.
        for (int i = 0; i < 30; i++)
        {
            window.Show();
        }

        // What is made aside for later pictures arrives now.
        ThinningLine.WaitForAll();
        window.Show();
        // The limit holds for all 30 frames together.
        Assert.InRange(
            Garbage.Of(() =>
            {
                for (int i = 0; i < 30; i++)
                {
                    window.Show();
                }
            }),
            0, 1000);
    }

    [Fact]
    public void What_lies_over_the_scene_looks_the_same_once_it_rests_and_shows_each_change_at_once()
    {
        Stage.Get<Quality>().Level = Quality.Low;
        AddCamera(new Vector3(0, 0, -8), Vector3.Zero);
        SceneObject ball = Add(Shapes.Ball(1), Color.Red, new Vector3(-2, 0, 0)).SceneObject;
        Canvas canvas = Scene.Create("Canvas").AddCanvas();
        Image card = AddImage("Card", new Color(0.9f, 0.8f, 0.2f), new Vector2(900), new Vector2(400, 0));
        AddImage("Shade", Color.Black.WithAlpha(0.3f), new Vector2(1500, 500), new Vector2(100, -200));
        AddImage("Glass", Color.Blue.WithAlpha(0.5f), new Vector2(700, 1000), new Vector2(-200, 0));
        byte[] painted = Take().Pixels;
        // Forty unchanged pictures give the overlay time to come to rest, after which it must
        // match the freshly painted one.
        for (int i = 0; i < 40; i++)
        {
            Take();
        }

        byte[] kept = Take().Pixels;
        // Subtracting bytes gives an int, so a negative difference does not wrap round.
        Assert.All(painted.Zip(kept), static dot => Assert.InRange(dot.First - dot.Second, -2, 2));

        // The ball goes behind the card, where nothing of it is seen.
        ball.Transform.Position = new Vector3(2.5f, 0, 0);
        // The ball's move changes the scene under the resting overlay, and the opaque card must
        // still look as before. This dot is read before the card turns green, so both changes are
        // judged separately.
        Color inMiddle = Take()[250, 90];
        card.color = Color.Green;
        Assert.Equal(kept[(90 * 320 + 250) * 4] / 255f, inMiddle.R, 0.01f);
        Assert.True(Take()[250, 90].R < 0.1f);

        Image AddImage(string name, Color color, Vector2 size, Vector2 at) => canvas.AddElement<Image>(name, size, at, it => it.color = color);
    }

    /// <summary>
    /// A single dot with 1 / size dots to the unit is size units wide: a size of 4 gives 0.25 dots
    /// per unit.
    /// </summary>
    private static Sprite Dot(float size) => new(new Texture("White", 1, 1, [255, 255, 255, 255]), pixelsPerUnit: 1 / size);

    private SpriteRenderer AddSprite(Color color, Vector3 at, float size)
    {
        SpriteRenderer renderer = Scene.Create("Sprite", at).Add<SpriteRenderer>();
        renderer.sprite = Dot(size);
        renderer.color = color;
        return renderer;
    }

    private Picture Take()
    {
        Stage.Step();
        return OffscreenPictures.Take(Stage, 320, 180);
    }

    private Camera AddCamera(Vector3 at, Vector3 angles)
    {
        SceneObject eye = Scene.Create("Camera", at);
        eye.Transform.LocalEulerAngles = angles;
        Camera camera = eye.Add<Camera>();
        // At a distance of 8 this angle shows about 5.8 units from top to bottom, so 180 rows give
        // 31 dots to a unit. The tests that switch to orthographic reckon with 18 dots to a unit
        // instead.
        camera.fieldOfView = 40;
        return camera;
    }

    private MeshRenderer Add(Mesh mesh, Color color, Vector3 at)
    {
        MeshRenderer renderer = Scene.Create(mesh.Name, at).Add<MeshRenderer>();
        renderer.mesh = mesh;
        renderer.SharedMaterial = new Material("Toy", Shaders.Plastic) { Color = color };
        return renderer;
    }
}

/*
 * Builds a BouldersEffect and what it draws with: templates for boulder and dust, colour gradients
 * and a ribbon of wind. AddTo creates the vortex object and fills the effect while it is being
 * added; AddSpiral hangs the joints and the skinned ribbon beneath it. Mesh, gust texture and
 * boulder model are made once and shared, while templates, joints and the tinted material are new
 * for each vortex. The mesh itself does not climb, so the ribbon gets its height from where its
 * joints are moved.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using quillory;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>A whirl of boulders that lifts somebody up.</summary>
public static class BoulderVortex
{
    /// <summary>
    /// Joint transforms, bind poses and the bone numbers in the weights all rest on this count. Six
    /// joints make five spans.
    /// </summary>
    private const int Joints = 6;
    private const int StepsRound = 20;
    private const float Rounds = 3.5f;
    private const float RibbonHeight = 0.12f;

    private static readonly Model Boulder = new("Boulder", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.5f, 0.42f, 0.46f), default, Color.White, low: Color.FromHex("D9CFC4"));
        make.Ball(new Vector3(0.3f, 0.34f, 0.3f), new Vector3(0.2f, 0.12f, -0.16f), Color.White);
        make.Ball(new Vector3(0.34f, 0.26f, 0.3f), new Vector3(-0.2f, -0.1f, 0.18f), Color.FromHex("EFE7DD"));
    });

    /// <summary>A ribbon that winds up from the first bone to the last.</summary>
    private static readonly Mesh Ribbon = WindRibbon();

    private static readonly Texture Gust = Dots.Picture("Gust", 64, 16, place =>
    {
        // Alpha is 0 at both edges and both ends, so repeats meet without a visible seam. The
        // middle reaches 0.8; a quarter of the way along, the sine squared is 0.5 and alpha 0.4.
        float across = 1 - MathF.Pow(2 * place.Y - 1, 2);
        float along = MathF.Sin(place.X * MathF.PI);
        return Color.White.WithAlpha(0.8f * across * along * along);
    }, repeats: true);

    /// <param name="feet">Whom it carries: it reaches from the ground up to there.</param>
    public static BouldersEffect AddTo(Scene scene, Transform feet, Color light, Color dark)
    {
        SceneObject vortex = scene.Create("Vortex");
        return vortex.Add<BouldersEffect>(effect =>
        {
            effect.refTransform = feet;
            effect.boulderPrefab = MakeBoulder();
            effect.boulderColorGradient = new Gradient(light, dark);
            effect.dust.dustPuffParticlePrefab = MakePuff();
            effect.dust.dustColorInLifeTime = new Gradient((0, light.WithAlpha(0)), (0.3f, light.WithAlpha(0.75f)), (1, light.WithAlpha(0)));
            effect.dust.dustScaleInLifeTime = Curve.Linear(0, 0.5f, 1, 1.3f);
            AddSpiral(vortex, effect.spiral, light);
        });
    }

    private static SceneObject MakeBoulder()
    {
        SceneObject boulder = Boulder.Make();
        boulder.Add<MyParticle>();
        return boulder;
    }

    private static SceneObject MakePuff()
    {
        var puff = new SceneObject("Dust");
        // As many pixels per unit as the texture is wide make the puff one unit wide, whatever the
        // picture's resolution.
        SpriteRenderer picture =
            puff.Add<SpriteRenderer>(it =>
                it.sprite = new Sprite(EffectPictures.Soft.MainTexture!, pixelsPerUnit: EffectPictures.Soft.MainTexture!.Width));
        puff.Add<MyParticle>(it => it.spriteRenderer = picture);
        return puff;
    }

    private static void AddSpiral(SceneObject vortex, VortexSpiral spiral, Color color)
    {
        // The joints are siblings under the vortex, not a chain, so moving one leaves the others
        // where they are. Their order is the bone order that the weights count by.
        spiral.jointTransforms = [.. Enumerable.Range(0, Joints).Select(i => new SceneObject($"Joint {i}", vortex.Transform).Transform)];
        spiral.spiralRenderer = new SceneObject("Spiral", vortex.Transform).Add<SkinnedMeshRenderer>(it =>
        {
            it.mesh = Ribbon;
            it.bones = spiral.jointTransforms;
            it.reach = 2;
            it.castsShadow = false;
            // The gust runs twice along the ribbon, which is why its texture has to repeat.
            it.SharedMaterial = new Material("Gust",
                Shaders.UnlitTransparent)
            { MainTexture = Gust, Color = color, MainTextureScale = new Vector2(2, 1) };
        });
    }

    private static Mesh WindRibbon()
    {
        // 20 steps for each of 3.5 rounds make 70, and the loop below adds a closing pair of
        // points, so there are 142 points.
        int steps = (int)(StepsRound * Rounds);
        List<Vector3> positions = [];
        List<Vector2> coordinates = [];
        List<BoneWeights> weights = [];
        List<int> triangles = [];
        for (int i = 0; i <= steps; i++)
        {
            float share = (float)i / steps;
            (float sine, float cosine) = MathF.SinCos(share * Rounds * MathF.Tau);
            // Halfway, 0.5 * 5 = 2.5 gives joint 2, with a weight of 0.5 for joint 3. At the very
            // end 5 is cut to 4, so that joint + 1 still exists and takes the full weight.
            int joint = Math.Min((int)(share * (Joints - 1)), Joints - 2);
            for (int edge = 0; edge < 2; edge++)
            {
                // Every round lies on the same circle of radius 0.5 around height 0. With identity
                // bind poses these are positions in the joints' own space.
                positions.Add(new Vector3(cosine / 2, (edge - 0.5f) * RibbonHeight, sine / 2));
                coordinates.Add(new Vector2(share, edge));
                weights.Add(new BoneWeights(joint, joint + 1, share * (Joints - 1) - joint));
            }

            if (i > 0)
            {
                // Seen from outside and from inside.
                int at = 2 * i;
                // Two triangles join this pair of points to the one before, then the same two
                // follow with reversed winding. For i = 1 the first are 0, 1, 2 and 2, 1, 3.
                triangles.AddRange([at - 2, at - 1, at, at, at - 1, at + 1, at, at - 1, at - 2, at + 1, at - 1, at]);
            }
        }

        return new Mesh("Ribbon of wind")
        {
            Positions = [.. positions],
            Normals = [.. positions.Select(static place => (place with { Y = 0 }).Normalized())],
            TextureCoordinates = [.. coordinates],
            BoneWeights = [.. weights],
            BindPoses = [.. Enumerable.Repeat(Matrix4x4.Identity, Joints)],
            Triangles = [.. triangles],
        };
    }
}

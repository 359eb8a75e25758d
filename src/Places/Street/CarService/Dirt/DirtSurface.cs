using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The dirt on a car: thick patches, and specks all over. The brush rubs it off, water washes it off.</summary>
internal sealed class DirtSurface : Component
{
    /// <summary>The share of the dirt that lies in the patches.</summary>
    private const float InPatches = 0.75f;
    private const int MostTests = 201;
    private const float Height = 0.01f;
    private const float SecondsOfGlitter = 3;
    private const float GlitterHeight = 0.12f;

    /// <summary>Units that the brush goes for each speck.</summary>
    private const float TravelPerSpeck = 0.1f;

    /// <summary>The part of the car on which it lies.</summary>
    [Required] public Mesh? mesh;
    [Required] public Specks? specks;
    public int particlePoolSize = 200;
    public Vector2 scaleRange = Vector2.One;

    /// <summary>Of the specks outside the patches.</summary>
    public Vector2 altSpriteScaleRange = Vector2.One;
    public int dirtAreaCount = 5;

    /// <summary>Of the first patch and the last one.</summary>
    public Vector2 dirtAreaRadiusRange = Vector2.One;
    public float minDirtAreasSpacing = 1;

    /// <summary>
    /// Thin specks outside the patches are nearer to its beginning. Its alphas say how near, from the smallest speck to the largest.
    /// </summary>
    public Gradient colorGradient = new(Color.White, Color.White);
    public float washAwaySpeedMultiplier = 1;
    public int glitterPoolsize = 20;
    [Required] public ParticleSystem? glitter;
    [Required] public ParticleSystem? fliesParticles;

    /// <summary>Water reached it and found nothing left. Once for every time that it was dirty.</summary>
    public PrivateEvents.ObjectEvent OnSurfaceWashedClean = new();

    private Shell shell = null!;
    private bool surfWashedEventFired;
    private float accumulatedWashWater;
    private float brushSumDist;

    public int MaxParticles => particlePoolSize;

    /// <summary>From 0 to 1.</summary>
    public float DirtLevel => (float)GetActiveParticlesCount() / particlePoolSize;

    public int GetActiveParticlesCount() => specks!.ActiveCount;

    public void GenerateDirt()
    {
        surfWashedEventFired = false;
        var patches = new DirtPatches(shell, dirtAreaCount, dirtAreaRadiusRange, minDirtAreasSpacing);
        for (int i = 0; i < particlePoolSize; i++)
        {
            float share = 0;
            Vector3 place = shell.RandomPoint(Height, out Vector3 normal);
            bool isStray = i > InPatches * particlePoolSize
                || (i < InPatches * particlePoolSize && !FindPatch(patches, ref place, ref normal, out share));
            Place(i, place, normal, isStray, share);
        }

        AdjustFlies();
    }

    /// <summary>Every stroke takes the nearest dirt along, so that whoever scrubs always gets on.</summary>
    public void HandleBrushDrag(Vector3 brushDragVelocity, Vector3 brushHeadPos)
    {
        for (brushSumDist += brushDragVelocity.Length() * Time.Delta; brushSumDist > TravelPerSpeck; brushSumDist -= TravelPerSpeck)
        {
            RemoveNearest(brushHeadPos);
        }

        AdjustFlies();
    }

    public void HandleWaterSpray(Vector3 impactPoint, int amount)
    {
        for (accumulatedWashWater += washAwaySpeedMultiplier * amount; accumulatedWashWater >= 1; accumulatedWashWater--)
        {
            if (!RemoveNearest(impactPoint) && !surfWashedEventFired)
            {
                surfWashedEventFired = true;
                OnSurfaceWashedClean.Raise(SceneObject);
            }
        }

        AdjustFlies();
    }

    /// <summary>The clean car sparkles.</summary>
    public void DoGlitterAnimation()
    {
        StartRoutine(GlitterEffectCoroutine());
        Stage.Get<SoundSystem>().FindGroup("sfx_Zbv_sparkle")?.Play();
    }

    protected override void OnWake()
    {
        shell = new Shell(mesh!);
        specks!.Make(particlePoolSize, mesh!.Bounds);
        AdjustFlies();
    }

    /// <returns>False if the dirt landed beside all patches again and again.</returns>
    private bool FindPatch(in DirtPatches patches, ref Vector3 place, ref Vector3 normal, out float share)
    {
        for (int test = 0; test < MostTests; test++)
        {
            if (patches.Contains(place, out share))
            {
                return true;
            }

            place = shell.RandomPoint(Height, out normal);
        }

        share = 0;
        return false;
    }

    /// <param name="share">How far from the middle of its patch; there it is thickest.</param>
    private void Place(int number, Vector3 place, Vector3 normal, bool isStray, float share)
    {
        Color color = colorGradient.Evaluate(Rng.Value);
        float size = isStray
            ? Rng.Range(altSpriteScaleRange.X, altSpriteScaleRange.Y)
            : Rng.Range(1f, 2f) * Scalars.Lerp(scaleRange.X, scaleRange.Y, (1 - share) * (1 - share));
        if (isStray)
        {
            color = Color.Lerp(colorGradient.Evaluate(0), color, StrengthOf(size));
        }

        Quaternion turn = Rotations.Look(normal) * Rotations.About(Vector3.UnitZ, Rng.Range(0f, 360f));
        specks!.Show(number, place, turn, new Vector3(size), color.WithAlpha(1), grows: false);
    }

    private float StrengthOf(float size)
    {
        (float faint, float strong) = (colorGradient.Evaluate(0).A, colorGradient.Evaluate(1).A);
        return scaleRange.X == scaleRange.Y ? strong : Utils.RemapValue(size, scaleRange.X, scaleRange.Y, faint, strong);
    }

    private bool RemoveNearest(Vector3 from)
    {
        int nearest = specks!.FindNearest(from);
        if (nearest < 0)
        {
            return false;
        }

        specks.Remove(nearest);
        return true;
    }

    private void AdjustFlies() => fliesParticles!.ratePerSecond = DirtLevel * fliesParticles.maximum;

    private IEnumerator GlitterEffectCoroutine()
    {
        float due = 0;
        for (float time = 0; time < SecondsOfGlitter; time += Time.Delta)
        {
            for (due += Time.Delta * glitterPoolsize; due > 1; due--)
            {
                glitter!.Transform.Position = Transform.ToWorldPoint(shell.RandomPoint(GlitterHeight, out _));
                glitter.Emit(1);
            }

            yield return null;
        }
    }
}

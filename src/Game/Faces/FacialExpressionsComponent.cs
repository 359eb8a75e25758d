using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.DeveloperTools;
using R3;

namespace Bravonauts.Faces;

/// <summary>Shows a face on the print of a character, keeps it while traits ask for one, plays rows of faces, and blinks.</summary>
public sealed class FacialExpressionsComponent : Component, IFacialExpressionsComponent
{
    private const float SecondsOfBlink = 0.1f;

    // The atlas as one leafs through it.
    private const float ColumnStep = 0.25f;
    private const float RowStep = 0.125f;
    private const float LowestRow = -0.125f;
    private const float HighestRow = 0.75f;

    private static readonly ShaderProperty OffsetProperty = new("_Offset");
    private static readonly ShaderProperty PictureProperty = new("_MainTex");

    public FacialExpressionPresetSo? defaultExpression;
    public TraitToFacialExpressionMappingSo? traitToFacialExpressionMappings;

    /// <summary>The cell that <see cref="GoToExpression"/> shows.</summary>
    [AppendButton(nameof(NextFace))] public Vector2 offset;

    /// <summary>Seconds between two blinks. Each character keeps to the one it draws.</summary>
    public Vector2 blinkIntervalRange = new(4.5f, 7);

    /// <summary>Or something else shuts its eyes.</summary>
    public bool blinksByItself = true;

    private readonly List<FacialExpressionPresetSo> moods = [];
    private readonly Subject<Unit> stop = new();
    private readonly Subject<FacialExpressionSequenceVo> startSequence = new();
    private PrefabReferences? references;
    private Texture? eyesOpenTexture;
    private bool isAtRest;

    private Renderer? FaceRenderer => (references ??= Get<PrefabReferences>())?.FaceRenderer.OrNull();

    public Observable<(FacialExpressionPresetSo, float)> StartExpressionSequenceStream(FacialExpressionSequenceVo sequence)
    {
        stop.OnNext(Unit.Default);
        float total = sequence.Expressions.Sum(step => step.duration);
        return Cold.Defer(() => Observable.Concat(sequence.Expressions.Select((step, i) => Hold(step, total > 0 ? i / total : 0))))
            .Until(stop)
            .Do(onDispose: Rest);
    }

    public void StartExpressionSequence(FacialExpressionSequenceVo sequence) => startSequence.OnNext(sequence);

    public void ResetToDefault()
    {
        stop.OnNext(Unit.Default);
        Rest();
    }

    public void SetFaceIndefinitely(FacialExpressionPresetSo expression)
    {
        stop.OnNext(Unit.Default);
        Show(expression);
    }

    /// <summary>Takes the place of the default face until it is removed. What others order goes before it.</summary>
    public void AddMood(FacialExpressionPresetSo mood)
    {
        moods.Add(mood);
        RenewRest();
    }

    public void RemoveMood(FacialExpressionPresetSo mood)
    {
        moods.Remove(mood);
        RenewRest();
    }

    public void HideFace()
    {
        if (FaceRenderer is { } face)
        {
            face.Enabled = false;
        }
    }

    public bool CanBlink() => FaceRenderer != null && references!.EyesClosedTexture != null;

    public void GoToExpression() => Show(offset);

    public void NextFace()
    {
        offset.X += ColumnStep;
        if (offset.X >= 1)
        {
            offset = new Vector2(0, offset.Y >= HighestRow ? LowestRow : offset.Y + RowStep);
        }

        GoToExpression();
    }

    public void PrevFace()
    {
        offset.X -= ColumnStep;
        if (offset.X < 0)
        {
            offset = new Vector2(1 - ColumnStep, offset.Y <= LowestRow ? HighestRow : offset.Y - RowStep);
        }

        GoToExpression();
    }

    protected override void OnStart()
    {
        eyesOpenTexture = FaceRenderer?.SharedMaterial?.MainTexture;
        Rest();
        KeepBlinking(Rng.Range(blinkIntervalRange.X, blinkIntervalRange.Y));
        startSequence.Select(StartExpressionSequenceStream).Switch().Subscribe().AddTo(this);
        IActor? actor = Get<IActor>();
        foreach (TraitToFacialExpressionMapVo mapping in traitToFacialExpressionMappings?.TraitMapping ?? [])
        {
            if (mapping.Trait != null)
            {
                actor?.GetTrait(mapping.Trait).Subscribe(isSet => Show(mapping, isSet)).AddTo(this);
            }
        }
    }

    /// <summary>Shows a face at once, and tells when its time is up.</summary>
    private Observable<(FacialExpressionPresetSo, float)> Hold(FacialExpressionVo step, float share) => Cold.Defer(() =>
    {
        Show(step.expression);
        return After.Seconds(step.duration).Select(_ => (step.expression!, share));
    });

    private void Show(TraitToFacialExpressionMapVo mapping, bool isSet)
    {
        if (isSet)
        {
            Show(mapping.facialExpressionPreset);
        }
        else
        {
            ResetToDefault();
        }
    }

    private void Rest()
    {
        Show(moods.Count > 0 ? moods[^1] : defaultExpression);
        isAtRest = true;
    }

    private void RenewRest()
    {
        if (isAtRest)
        {
            Rest();
        }
    }

    private void Show(FacialExpressionPresetSo? expression)
    {
        isAtRest = false;
        if (expression != null)
        {
            Show(expression.OffsetLocation);
        }
    }

    /// <summary>Only on this character: others may wear the same material.</summary>
    private void Show(Vector2 cell) => FaceRenderer?.Overrides.SetVector(OffsetProperty, new Vector4(cell, 0, 0));

    /// <summary>Everybody does it all the time: one beat shuts the eyes, another opens them, and no blink costs memory.</summary>
    private void KeepBlinking(float interval)
    {
        Every.Seconds(interval).Where(_ => blinksByItself && CanBlink()).Subscribe(_ => ShowEyes(references!.EyesClosedTexture)).AddTo(this);
        Every.Seconds(interval, first: interval + SecondsOfBlink).Where(_ => blinksByItself && CanBlink())
            .Subscribe(_ => ShowEyes(eyesOpenTexture)).AddTo(this);
    }

    private void ShowEyes(Texture? texture) => FaceRenderer!.Overrides.SetTexture(PictureProperty, texture);
}

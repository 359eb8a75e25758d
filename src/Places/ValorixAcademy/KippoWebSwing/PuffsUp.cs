using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A gust blows up a cat's fur like a dandelion. The cat looks as if it had meant it.</summary>
public sealed class PuffsUp : Component
{
    private const float GrowSeconds = 0.35f;
    private const float ShrinkSeconds = 0.25f;
    private const float ProudSeconds = 2.6f;

    /// <summary>No hair hides the face.</summary>
    private const float BeforeFace = 0.3f;

    private static readonly Model Fluff = new("Fluff", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Ball(0.5f, default, Bright.Honey);
        make.Detail = 0.5f;
        foreach (Vector3 outward in Sunflower.OnBall(170).Where(static hair => hair.Z <= BeforeFace))
        {
            make.Rod(outward * 0.45f, outward * 0.84f, 0.03f, Bright.Honey, 0.012f);
            make.Ball(0.045f, outward * 0.86f, Bright.Cream);
        }
    });

    private static readonly FacialExpressionSequenceVo Dignity = new()
    {
        expressions = [new() { expression = Content.Figures.Faces.Expressions.Surprised, duration = 0.4f },
            new() { expression = Content.Figures.Faces.Expressions.Proud, duration = ProudSeconds }],
    };

    private SceneObject? fluff;

    /// <summary>The fluff is modelled now, so that the first gust needn't wait for it.</summary>
    public static void AddTo(SceneObject cat)
    {
        cat.Add<PuffsUp>();
        _ = Fluff.Bounds;
    }

    public void Puff()
    {
        if (fluff.Exists())
        {
            return;
        }

        // Behind the face, which looks out of it.
        SceneObject puffed = fluff = Fluff.Make(Transform, new Vector3(0, 0.52f, -0.3f));
        puffed.Transform.LocalScale = new Vector3(0.1f);
        Get<IFacialExpressionsComponent>()?.StartExpressionSequence(Dignity);
        Transform.PlaySound("sfx_dandelion");
        puffed.Transform.ScaleTo(Vector3.One, GrowSeconds).Ease(Ease.OutBack);
        After.Seconds(GrowSeconds + ProudSeconds)
            .Subscribe(_ => puffed.Transform.ScaleTo(new Vector3(0.1f), ShrinkSeconds).Ease(Ease.InBack)).AddTo(puffed);
        After.Seconds(GrowSeconds + ProudSeconds + ShrinkSeconds).Subscribe(_ => puffed.Destroy()).AddTo(puffed);
    }
}

/// <summary>Whoever turns on this blower puffs up all cats in the picture.</summary>
public sealed class PuffsUpCats : Component
{
    private const float SecondsOfWind = 0.15f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerDown.SelectMany(static _ => After.Seconds(SecondsOfWind)).Subscribe(_ =>
    {
        foreach (PuffsUp cat in SceneObject.Scene!.FindAll<PuffsUp>())
        {
            if (mainCamera.Sees(cat.Transform.Position))
            {
                cat.Puff();
            }
        }
    }).AddTo(this);
}

/*
 * Holds back each bang that this character didn't set off until shortly before it is due, then
 * gasps if the thing still exists within reach, by wearing a mood for 1.1 seconds.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Faces;
using R3;

namespace Bravonauts.Looking;

/// <summary>Lets a character open its mouth just before something near it bursts: whoever watches it sees it coming.</summary>
public sealed class Gasping : Component
{
    private const float SecondsBefore = 0.35f;
    private const float SecondsInAll = 1.1f;
    private const float Reach = 7;

    [Required] public FacialExpressionPresetSo? face;

    /// <summary>
    /// A bang due in 2 seconds is checked after 1.65, one due in 0.2 gets a delay of 0. Distance
    /// counts after the wait, as things move meanwhile.
    /// </summary>
    protected override void OnStart() => Stage.Get<Attention>().Bangs
        .Where(bang => bang.By != Transform)
        .SelectMany(bang => After.Seconds(MathF.Max(0, bang.Seconds - SecondsBefore)).Select(_ => bang.Thing))
        .Where(thing => thing.Exists() && Vector3.Distance(thing.Position, Transform.Position) < Reach)
        .Subscribe(_ => Gasp())
        .AddTo(this);

    private void Gasp()
    {
        FacialExpressionsComponent? faces = Get<FacialExpressionsComponent>();
        faces?.AddMood(face!);
        After.Seconds(SecondsInAll).Subscribe(_ => faces?.RemoveMood(face!)).AddTo(this);
    }
}

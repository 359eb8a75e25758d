using System.Numerics;
using R3;

namespace Bravonauts.App;

/// <summary>
/// Lays what stands on this element the other way round for languages that run from right to left. Build it for those from left to right.
/// </summary>
public sealed class TurnsWithLanguage : Component
{
    [Authored]
    private bool isTurned;

    protected override void OnStart() => Stage.Get<Languages>().Current.Subscribe(_ => Follow(Stage.Get<Languages>().IsRightToLeft)).AddTo(this);

    private void Follow(bool turns)
    {
        if (isTurned == turns)
        {
            return;
        }

        isTurned = turns;
        if (Get<ChildLayout>() is { } layout)
        {
            layout.padding = layout.padding with { Left = layout.padding.Right, Right = layout.padding.Left };
        }

        foreach (Transform child in Transform.Children)
        {
            if (child.SceneObject.Get<UIRect>() is { } element)
            {
                Turn(element);
            }
        }
    }

    private static void Turn(UIRect element)
    {
        (Vector2 min, Vector2 max, Vector2 pivot, Vector2 place) = (element.AnchorMin, element.AnchorMax, element.Pivot, element.AnchoredPosition);
        element.AnchorMin = min with { X = 1 - max.X };
        element.AnchorMax = max with { X = 1 - min.X };
        element.Pivot = pivot with { X = 1 - pivot.X };
        element.AnchoredPosition = place with { X = -place.X };
    }
}

namespace Rehearsals;

/// <summary>
/// Whether anything happens to a toy or because of it. What went on before the touch already proves nothing:
/// only signs that were calm until then count.
/// </summary>
internal sealed class SignsOfLife : IDisposable
{
    private readonly Stage stage;
    private readonly SceneObject toy;
    private readonly IDisposable listening;
    private int[] before = [];
    private bool[] wasCalm = [];
    private int sounds;

    public SignsOfLife(Stage stage, SceneObject toy)
    {
        this.stage = stage;
        this.toy = toy;
        listening = R3.ObservableSubscribeExtensions.Subscribe(stage.Get<SoundSystem>().Started, _ => sounds++);
    }

    /// <summary>Nothing at all went on between the last two looks.</summary>
    public bool AreCalm => wasCalm.Length > 0 && Array.TrueForAll(wasCalm, calm => calm);

    public void Remember() => before = Read();

    /// <summary>Finds out which signs have been calm since <see cref="Remember"/>.</summary>
    public void Compare()
    {
        int[] now = Read();
        wasCalm = [.. now.Zip(before, (a, b) => a == b)];
        before = now;
    }

    /// <summary>True when a calm sign has changed. If nothing was calm there is no way to tell, and the toy gets the benefit of the doubt.</summary>
    public bool Show()
    {
        int[] now = Read();
        bool anyCalm = false;
        for (int i = 0; i < now.Length; i++)
        {
            anyCalm |= wasCalm[i];
            if (wasCalm[i] && now[i] != before[i])
            {
                return true;
            }
        }

        return !anyCalm;
    }

    public void Dispose() => listening.Dispose();

    private int[] Read()
    {
        // Apart, since a thing that walks may still grow, and one that swings may still jump.
        HashCode places = new(), heights = new(), turns = new(), sizes = new(), looks = new();
        foreach (Component part in toy.GetAllInChildren<Component>(includeInactive: true))
        {
            looks.Add(part.IsOn);
            switch (part)
            {
                case Transform transform:
                    places.Add((transform.Position.X, transform.Position.Z));
                    heights.Add(transform.Position.Y);
                    turns.Add(transform.LocalRotation);
                    sizes.Add(transform.LocalScale);
                    break;
                case Label label:
                    looks.Add((label.text, label.color));
                    break;
                case SceneLabel label:
                    looks.Add((label.text, label.color));
                    break;
                case Graphic graphic:
                    looks.Add(graphic.color);
                    break;
                case SpriteRenderer sprite:
                    looks.Add((sprite.color, sprite.sprite));
                    break;
                case Animator animator:
                    looks.Add(HashOfStates(animator));
                    break;
            }
        }

        int shown = SceneCast.All(stage).Count(candidate => candidate.ActiveInHierarchy);
        return [sounds, shown, places.ToHashCode(), heights.ToHashCode(), turns.ToHashCode(), sizes.ToHashCode(), looks.ToHashCode()];
    }

    private static int HashOfStates(Animator animator)
    {
        var states = new HashCode();
        for (int layer = 0; layer < animator.LayerCount; layer++)
        {
            states.Add(animator.CurrentState(layer).State);
        }

        return states.ToHashCode();
    }
}

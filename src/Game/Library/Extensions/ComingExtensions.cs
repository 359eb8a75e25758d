using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.Effects;
using R3;

namespace Bravonauts;

/// <summary>How things come and go: nothing is there, or gone, from one picture to the next.</summary>
public static class ComingExtensions
{
    public const float SecondsToShrink = 0.3f;
    private const float SecondsToGrow = 0.35f;

    /// <summary>Without any size, a thing that can be pushed would have no shape either.</summary>
    private const float Smallest = 0.02f;

    private static readonly ConditionalWeakTable<Transform, Tween> Growths = [];

    extension(Transform thing)
    {
        /// <summary>Lets it grow out of nothing.</summary>
        /// <param name="size">That which it has now if not said.</param>
        public Tween GrowIn(Vector3? size = null)
        {
            // What still grows has not its size yet, and would stay small for good.
            if (Growths.TryGetValue(thing, out Tween? running))
            {
                running.Complete();
            }

            Tween growth = thing.ScaleTo(size ?? thing.LocalScale, SecondsToGrow).From(new Vector3(Smallest)).Ease(Ease.OutBack);
            Growths.AddOrUpdate(thing, growth);
            return growth;
        }

        /// <summary>Shrinks until there is nothing to see of it. To take it away is the caller's part.</summary>
        /// <param name="gone">In so many seconds from now; at once if not said.</param>
        public Tween ShrinkAway(float gone = SecondsToShrink) => thing.ScaleTo(Smallest, SecondsToShrink).Delay(gone - SecondsToShrink);

        /// <summary>For what is put somewhere, or has all its size again, at once: one sees it grow. Nobody but the eye notices.</summary>
        /// <param name="from">The share that was left of it.</param>
        public void ShowGrowing(float from = Smallest)
        {
            thing.ShowGrowing([.. thing.SceneObject.GetAllInChildren<Renderer>().Where(static part => part.IsOn)], default, from);
        }

        /// <param name="foot">Out of this point of it they grow.</param>
        internal void ShowGrowing(Renderer[] parts, Vector3 foot, float from)
        {
            float shown = MathF.Max(from, Smallest);
            Show(shown);
            Tweens.Value(() => shown, Show, 1, SecondsToShrink).Ease(Ease.OutBack);

            void Show(float size)
            {
                shown = size;
                Vector3 place = thing.Exists() ? thing.ToWorldPoint(foot) : default;
                foreach (Renderer part in parts)
                {
                    part.ShowAt(size, place);
                }
            }
        }

        /// <summary>For a way that would be a jump: an image of it shrinks away where it was, and one sees it grow where it is now.</summary>
        public void PutElsewhere(Action put)
        {
            thing.LeaveImage();
            put();
            thing.ShowGrowing();
        }

        /// <summary>For what is seen of something that ends now: it shrinks away by itself, while all else is gone.</summary>
        public void StayBehind()
        {
            thing.SetParent(null);
            thing.ShrinkAway().OnComplete(thing.SceneObject.Destroy);
        }

        /// <summary>For what is put elsewhere at once: an image of what was seen of it shrinks away in its place.</summary>
        public void LeaveImage()
        {
            SceneObject[] parts = [.. thing.SceneObject.GetAllInChildren<Renderer>().Where(static part => part.IsSeen).Select(AfterImage.Of).OfType<SceneObject>()];
            AfterImage.ShrinkAway(parts);
        }
    }

    extension(SceneObject part)
    {
        /// <summary>For a part of the interface: it fades in, or away, and takes no touches as soon as it goes.</summary>
        public void SwitchSoftly(bool isOn)
        {
            if (isOn == (part.ActiveSelf && part.Get<UIView>()?.IsShown.Value != false))
            {
                return;
            }

            UIView view = part.Get<UIView>() ?? part.Add<UIView>();
            if (!isOn)
            {
                view.Hide();
                After.RealSeconds(view.seconds).Where(_ => !view.IsShown.Value).Subscribe(_ => part.SetActive(false)).AddTo(view);
                return;
            }

            if (!part.ActiveSelf)
            {
                part.SetActive(true);
                view.Hide(instantly: true);
            }

            view.Show();
        }
    }
}

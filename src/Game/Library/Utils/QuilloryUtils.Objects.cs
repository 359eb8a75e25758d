using System.Net;

namespace quillory;

public static partial class Utils
{
    /// <summary>Leaves the parent without children at once, though these live on until the frame is over.</summary>
    public static void DestroyAllChildren(Transform parent)
    {
        while (parent.Children.Count > 0)
        {
            Transform child = parent.Children[0];
            child.SceneObject.Destroy();
            child.SetParent(null);
        }
    }

    /// <summary>The nearest object of exactly this name below the parent, itself included, looked for level by level.</summary>
    public static Transform? FindDeepChild(Transform parent, string name) => parent.SceneObject.Find(name)?.Transform;

    public static string URLEscape(string text) => WebUtility.UrlEncode(text).Replace("+", "%20");

    /// <summary>The address is escaped too, so that nothing in it can add receivers or text.</summary>
    public static void SendEmail(string address, string subject) =>
        Stage.Current.Get<Device>().Open($"mailto:{URLEscape(address).Replace("%40", "@")}?subject={URLEscape(subject)}");
}

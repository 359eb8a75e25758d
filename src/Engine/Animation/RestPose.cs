using System.Numerics;

namespace Engine;

/// <summary>How things stood before anything moved them. It only grows, and copies of a figure share it.</summary>
internal sealed class RestPose(AnimatedPart[] parts, Vector4[] values)
{
    public static readonly RestPose Unknown = new([], []);

    /// <summary>The rest values of these parts; those that aren't known yet are read from the figure.</summary>
    /// <returns>What is known from now on.</returns>
    public RestPose Read(AnimatedPart[] wanted, object?[] targets, out Vector4[] found)
    {
        if (wanted == parts)
        {
            found = values;
            return this;
        }

        found = new Vector4[wanted.Length];
        bool isAllKnown = true;
        for (int i = 0; i < wanted.Length; i++)
        {
            int known = Array.IndexOf(parts, wanted[i]);
            found[i] = known >= 0 ? values[known] : targets[i] is { } target ? wanted[i].Property.Read(target) : default;
            isAllKnown &= known >= 0;
        }

        return isAllKnown ? this : parts.Length == 0 ? new RestPose(wanted, found) : new RestPose([.. wanted, .. parts], [.. found, .. values]);
    }
}

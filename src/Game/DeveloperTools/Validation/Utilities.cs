/*
 * Finds authored fields that were left unset or break their rules. For one object,
 * AreSerializedFieldsValid walks its fields by reflection and gathers the messages of FaultsOf.
 * For the active scene, IsActiveSceneValid asks each validatable for its own verdict, and can
 * collect the faulty ones and log their messages.
 */
using System.Reflection;

namespace Bravonauts.DeveloperTools.Validation;

/// <summary>Looks for what was forgotten while a scene was authored.</summary>
public static class Utilities
{
    /// <summary>Checks the fields that are marked as authored: by their own rules, or whether they are set.</summary>
    public static bool AreSerializedFieldsValid(IValidatable validatable, out string[] errorMessages)
    {
        errorMessages =
        [
            .. AllFields(validatable.GetType())
                .Where(static field => field.IsDefined(typeof(AuthoredAttribute)))
                .SelectMany(field => FaultsOf(validatable, field)),
        ];
        return errorMessages.Length == 0;
    }

    /// <param name="invalidComponents">Takes those that aren't.</param>
    /// <param name="shouldLogErrors">Tells why, too.</param>
    public static bool IsActiveSceneValid(List<Component>? invalidComponents, bool shouldLogErrors)
    {
        // The caller's list is emptied first, so it holds the result of this run alone. Null means
        // that only the verdict is wanted.
        invalidComponents?.Clear();
        bool isValid = true;
        foreach (IValidatable validatable in Stage.Current.Scenes.Active.FindAll<IValidatable>(includeInactive: true))
        {
            if (validatable.IsValid(out string[] messages))
            {
                continue;
            }

            isValid = false;
            // Whatever is collected must be a component, or the cast throws.
            invalidComponents?.Add((Component)validatable);
            if (shouldLogErrors)
            {
                Log.Error(FormatErrorMessage(validatable, messages));
            }
        }

        return isValid;
    }

    public static string FormatErrorMessage(object faulty, string[] errors)
    {
        // Only components and data assets have a name to show; for other objects it stays empty
        // and the type name must do.
        string? name = (faulty as Component)?.SceneObject.Name ?? (faulty as DataAsset)?.Name;
        return errors.Length == 0
            ? ""
            : $"<b>{name}:{faulty.GetType().Name}</b> has {errors.Length} error(s):\n{string.Concat(errors.Select(static error => error + "\n"))}";
    }

    /// <summary>Reflection leaves out what base classes keep to themselves.</summary>
    private static IEnumerable<FieldInfo> AllFields(Type type)
    {
        const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Each level lists just its own fields and leaves the rest to the recursion, so none comes
        // twice. It ends at the type without a base, which is object.
        return type.BaseType == null ? [] : OwnTypes.FieldsOf(type, OwnFields).Concat(AllFields(type.BaseType));
    }

    private static IEnumerable<string> FaultsOf(object validatable, FieldInfo field)
    {
        ValidationBaseAttribute[] rules = [.. field.GetCustomAttributes<ValidationBaseAttribute>()];
        // A field without rules is treated as required. Value types are left out, since an int,
        // for example, can't be unset.
        if (rules.Length == 0 && !field.FieldType.IsValueType && !RequiredAttribute.IsFieldValid(validatable, field, out string missing))
        {
            yield return missing;
        }

        foreach (ValidationBaseAttribute rule in rules)
        {
            if (!rule.ExecuteValidationStrategy(validatable, field, out string error))
            {
                yield return $"{field.Name}: {error}";
            }
        }
    }
}

/*
 * Defines the rules that can be put on authored fields. Callers use ExecuteValidationStrategy,
 * which first compares the field's type with the rule's TargetBaseType and only then runs the
 * rule's own check. A rule returns true when the field is fine, and otherwise gives a message.
 */
using System.Collections;
using System.Reflection;

namespace Bravonauts.DeveloperTools.Validation;

/// <summary>A rule for an authored field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class ValidationBaseAttribute : Attribute
{
    /// <summary>What the field has to be for the rule to make sense.</summary>
    protected abstract Type TargetBaseType { get; }

    public bool ExecuteValidationStrategy(object validatable, FieldInfo field, out string error)
    {
        // The declared type counts, not the value's: a List<string> field suits a rule for
        // ICollection, while a field declared as object doesn't, even if it holds a list. A
        // mismatch is reported as a fault of the field.
        if (TargetBaseType.IsAssignableFrom(field.FieldType))
        {
            return OnExecuteValidationStrategy(validatable, field, out error);
        }

        error = $"Validation strategy for type {TargetBaseType.Name} cannot be applied to {field.FieldType.Name}";
        return false;
    }

    protected abstract bool OnExecuteValidationStrategy(object validatable, FieldInfo field, out string errorMessage);
}

/// <summary>It must be set. The same holds for authored fields without any rule.</summary>
public sealed class RequiredAttribute : ValidationBaseAttribute
{
    /// <summary>
    /// Both classes and interfaces can be assigned to object, so the type check lets them through.
    /// </summary>
    protected override Type TargetBaseType => typeof(object);

    public static bool IsFieldValid(object validatable, FieldInfo field, out string errorMessage)
    {
        bool isSet = field.GetValue(validatable).Exists();
        errorMessage = isSet ? "" : "Field not assigned";
        return isSet;
    }

    protected override bool OnExecuteValidationStrategy(object validatable, FieldInfo field, out string errorMessage) =>
        IsFieldValid(validatable, field, out errorMessage);
}

/// <summary>The collection may be missing, but none of its entries.</summary>
public sealed class AllNonNullAttribute : ValidationBaseAttribute
{
    protected override Type TargetBaseType => typeof(ICollection);

    protected override bool OnExecuteValidationStrategy(object validatable, FieldInfo field, out string errorMessage)
    {
        errorMessage = "";
        // A missing collection is replaced by an empty one, so the loop has nothing to object to
        // and the rule passes.
        foreach (object? entry in field.GetValue(validatable) as ICollection ?? Array.Empty<object>())
        {
            // Boxed entries can't be null, so the rule is of no use for them and says so. The
            // first faulty entry ends the check, and one message stands for the whole collection.
            errorMessage = entry is ValueType ? $"{nameof(AllNonNullAttribute)} cannot be used with value type collections"
                : entry.Exists() ? ""
                : "Contains null values";
            if (errorMessage.Length > 0)
            {
                return false;
            }
        }

        return true;
    }
}

/*
 * Sorts .NET types into kinds of JSON value by an ordered chain of tests, in which the first match
 * wins.
 */
using System.Reflection;

namespace GameFramework;

/// <summary>The types of JSON nodes, and of the .NET types that are converted to them.</summary>
public static class DataType
{
    public const string NUMBER = "number", STRING = "string", BOOL = "bool", ARRAY = "array",
        DICTIONARY = "dictionary", OBJECT = "object", OTHER = "other";
}

public static class JsonTools
{
    public static string GetDataType(Type type)
    {
        if (type == typeof(int) || type == typeof(float) || type == typeof(double) || type == typeof(long)) return DataType.NUMBER;
        if (type == typeof(string)) return DataType.STRING;
        if (type == typeof(bool)) return DataType.BOOL;
        // Generic types and arrays must come before the IsClass test, which is also true of
        // List<int> and int[]. Two or more type arguments count as a dictionary, one as an array.
        if (type.IsGenericType) return type.GetGenericArguments().Length > 1 ? DataType.DICTIONARY : DataType.ARRAY;
        if (type.BaseType == typeof(Array)) return DataType.ARRAY;
        if (type.IsClass) return DataType.OBJECT;
        // Structs get this far; static fields count here too.
        return type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static).Length > 0 ? DataType.OBJECT : DataType.OTHER;
    }
}

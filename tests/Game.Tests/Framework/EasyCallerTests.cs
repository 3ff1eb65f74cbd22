/*
 * Checks how EasyCaller finds a method by its name and fits the given arguments to it. Call runs a
 * method on a new Window and returns what it stored in Got, or "not called" if no method fitted.
 * The methods of Window each stand for one case: private, overloaded, optional, params or with a
 * parameter type that lacks an empty constructor.
 */
namespace Banners;

public sealed class EasyCallerTests
{
    class Data : OpenData { public int Number = 7; }
    sealed class MoreData : Data;
    /// <summary>
    /// Without a parameterless constructor, a default instance can only be made by passing a
    /// default number, which gives 0.
    /// </summary>
    sealed class OtherData(int number) : OpenData { public readonly int Number = number; }

    sealed class Window
    {
        public object? Got;
        /// <summary>
        /// Private on purpose: such methods have to be found too.
        /// </summary>
        void OnOpen(Data data) => Got = data;
        public void Two(OtherData data) => Got = data;
        public void Two(Data data) => Got = data;
        public void Number(int number, string text = "none") => Got = number + text;
        public void Narrow(int number) => Got = number;
        public void Narrow(string text) => Got = text;
        public void Rest(int first, params string[] rest) => Got = first + string.Concat(rest);
        public void Made(OtherData data) => Got = data;
    }

    static object? Call(string name, bool makeDefaults, params object?[] arguments)
    {
        var window = new Window();
        return EasyCaller.CallMethod(window, name, makeDefaults, arguments) ? window.Got : "not called";
    }

    [Fact]
    public void A_window_gets_matching_parameters_or_defaults()
    {
        MoreData more = new();
        Assert.Same(more, Call("OnOpen", true, more));
        Assert.Equal(7, Assert.IsType<Data>(Call("OnOpen", true)).Number);
        Assert.Equal("not called", Call("OnOpen", true, new OtherData(1)));
        Assert.Equal(0, Assert.IsType<OtherData>(Call("Made", true)).Number);
        // MoreData fits only the overload for its base class Data. Without an argument both
        // overloads are possible, so none is called.
        Assert.Same(more, Call("Two", true, more));
        Assert.Equal("not called", Call("Two", true));
    }

    [Fact]
    public void Numbers_are_converted_except_in_overload_resolution()
    {
        // A single candidate takes the byte as an int and fills in "none" for the missing text.
        Assert.Equal("5none", Call("Number", false, (byte)5));
        Assert.Equal("not called", Call("Number", false, 5, "a", "b"));
        // With two overloads the types must fit as they are, so a byte doesn't reach the int
        // version.
        Assert.Equal("not called", Call("Narrow", false, (byte)5));
        Assert.Equal(5, Call("Narrow", false, 5));
        Assert.Equal("1ab", Call("Rest", false, 1, "a", "b"));
        // No further arguments give an empty params array.
        Assert.Equal("1", Call("Rest", false, 1));
    }

    [Fact]
    public void A_call_with_a_type_finds_only_that_types_methods()
    {
        Assert.True(EasyCaller.CallMethodWithType(typeof(Window), new Window(), "Number", 5));
        // The given type decides, not the type of the instance: object has no method Number.
        Assert.False(EasyCaller.CallMethodWithType(typeof(object), new Window(), "Number", 5));
    }
}

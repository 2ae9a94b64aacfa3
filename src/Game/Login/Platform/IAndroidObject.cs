namespace Game;

/// <summary>An object of the platform layer, or one of its classes.</summary>
public interface IAndroidObject
{
    void Call(string method, params object[] arguments);

    T Call<T>(string method, params object[] arguments);
}

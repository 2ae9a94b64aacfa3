// Written by tools/Actions; change that and run it.
#nullable enable
namespace Game;

/// <summary>A callable of 0 arguments that returns a value.</summary>
public delegate TResult MyFunc<out TResult>();

/// <summary>A callable of 1 argument that returns a value.</summary>
public delegate TResult MyFunc<in T1, out TResult>(T1 t1);

/// <summary>A callable of 2 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, out TResult>(T1 t1, T2 t2);

/// <summary>A callable of 3 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, out TResult>(T1 t1, T2 t2, T3 t3);

/// <summary>A callable of 4 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4);

/// <summary>A callable of 5 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5);

/// <summary>A callable of 6 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6);

/// <summary>A callable of 7 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7);

/// <summary>A callable of 8 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8);

/// <summary>A callable of 9 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9);

/// <summary>A callable of 10 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10);

/// <summary>A callable of 11 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11);

/// <summary>A callable of 12 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, in T12, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12);

/// <summary>A callable of 13 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, in T12, in T13, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13);

/// <summary>A callable of 14 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, in T12, in T13, in T14, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14);

/// <summary>A callable of 15 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, in T12, in T13, in T14, in T15, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15);

/// <summary>A callable of 16 arguments that returns a value.</summary>
public delegate TResult MyFunc<in T1, in T2, in T3, in T4, in T5, in T6, in T7, in T8, in T9, in T10, in T11, in T12, in T13, in T14, in T15, in T16, out TResult>(T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16);
